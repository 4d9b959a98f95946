namespace CornerOffice.Story;

/// <summary>Shows the same button marks once for each player, side by side, as that player has them.</summary>
public sealed class ButtonsOfEachPlayer : Behaviour
{
    [Authored] private string _marks = "";

    /// <summary>By player, as many as can play.</summary>
    [Authored] private TextMesh[] _labels = [];

    /// <summary>The labels share this, and shrink when they are too many.</summary>
    [Authored] private float _width = 3;
    [Authored] private float _labelWidth = 1.5f;

    protected override void OnFrame()
    {
        var players = PlayerManager.AllPlayers;
        var scale = MathF.Min(1, _width / (_labelWidth * players.Count));
        for (var i = 0; i < _labels.Length; i++)
        {
            var label = _labels[i];
            label.Enabled = i < players.Count;
            if (!label.Enabled) continue;
            label.Text = _marks;
            label.Player = players[i].Input.ControlSet;
            label.Transform.SetLocalX((i - (players.Count - 1) / 2f) * _labelWidth * scale);
            label.Transform.LocalScale = Vector3.One * scale;
        }
    }
}
