namespace CornerOffice.Story;

/// <summary>Shows the same buttons once for each player, side by side, with the symbols of that player's device.</summary>
public sealed class ButtonsOfEachPlayer : Behaviour
{
    /// <summary>The markup of the buttons to show.</summary>
    [Authored] private string _marks = "";

    /// <summary>One label for each possible player.</summary>
    [Authored] private TextMesh[] _labels = [];

    /// <summary>The width for all labels together. They shrink if they need more.</summary>
    [Authored] private float _width = 3;
    [Authored] private float _gap = 0.4f;

    protected override void OnFrame()
    {
        var players = PlayerManager.AllPlayers;
        var needed = -_gap;
        for (var i = 0; i < _labels.Length; i++)
        {
            var label = _labels[i];
            label.Enabled = i < players.Count;
            if (!label.Enabled) continue;
            label.Text = _marks;
            label.Player = players[i].Input.ControlSet;
            needed += label.Dimensions.X + _gap;
        }
        LineUp(needed, MathF.Min(1, _width / needed));
    }

    private void LineUp(float needed, float scale)
    {
        var left = -needed / 2;
        foreach (var label in _labels)
        {
            if (!label.Enabled) continue;
            label.Transform.SetLocalX((left + label.Dimensions.X / 2) * scale);
            label.Transform.LocalScale = Vector3.One * scale;
            left += label.Dimensions.X + _gap;
        }
    }
}
