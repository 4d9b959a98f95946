namespace CornerOffice.Abilities;

/// <summary>Swings a card into view about its pivot. Each card of a row starts a little later than the one before it.</summary>
public sealed class DealIn : Behaviour
{
    [Authored] private float _startAngle = 24;
    [Authored] private float _seconds = 0.32f;
    [Authored] private float _secondsPerPlace = 0.06f;

    protected override void OnBegin()
    {
        var group = RequireComponent<CanvasGroup>();
        group.Alpha = 0;
        Transform.LocalRotation = Quaternion.Euler(0, 0, _startAngle);
        var swing = Tween.Rotate(Transform, Vector3.Zero, _seconds).With(Ease.OutBack);
        var fade = Tween.Fade(group, 1, _seconds / 3);
        Tween.Sequence(Tween.Pause(PlaceInRow() * _secondsPerPlace), Tween.Together(swing, fade)).InRealTime();
    }

    /// <summary>Returns how many cards stand before this one in the row. Cards that are being replaced aren't counted.</summary>
    private int PlaceInRow()
    {
        var row = Transform.Parent!;
        var place = 0;
        for (var i = 0; row.GetChild(i) != Transform; i++)
            if (row.GetChild(i).GameObject.ActiveSelf) place++;
        return place;
    }
}
