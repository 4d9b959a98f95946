namespace CornerOffice.Presentation;

/// <summary>
/// When a button is pressed on a gamepad that controls nobody, tells the new player how to join, or that the game is full. Moving a stick
/// is ignored.
/// </summary>
public sealed class LatecomerNote : Behaviour
{
    private const float SecondsToRead = 4;

    /// <summary>
    /// Seconds from one note to the next. Without this pause, a new player who keeps pressing would cover the fight all the time.
    /// </summary>
    private const float SecondsBetweenAnswers = 8;

    /// <summary>The invitation. {0} stands for the player number that is free.</summary>
    [Authored] private LocalisedString _invitation = new();

    [Authored] private LocalisedString _noPlaceLeft = new();
    [Authored] private Text _words = null!;

    private WorldSpaceSpringReveal _reveal = null!;
    private float _answeredAt = float.NegativeInfinity;

    private static bool HasPlaceLeft => PlayerManager.PlayerCount < GameSettings.AppInfo.MaxPlayersForBuild;

    protected override void OnCreate() => _reveal = RequireComponent<WorldSpaceSpringReveal>();

    protected override void OnFrame()
    {
        var secondsShown = Time.RealNow - _answeredAt;
        if (secondsShown > SecondsToRead) _reveal.SetVisible(false);
        if (secondsShown > SecondsBetweenAnswers && WasButtonPressedOnUnassignedPad()) Answer();
    }

    private static bool WasButtonPressedOnUnassignedPad()
    {
        for (var i = 0; i < Gamepad.Attached.Count; i++)
            if (Gamepad.Attached[i].WasAnyButtonPressed && PlayerInput.SteersNobody(Gamepad.Attached[i])) return true;
        return false;
    }

    private void Answer()
    {
        var number = PlayerManager.GetFirstAvailablePlayerIndex() + 1;
        _words.Value = HasPlaceLeft ? string.Format(_invitation.Localise(), number) : _noPlaceLeft.Localise();
        _answeredAt = Time.RealNow;
        _reveal.SetVisible(true);
    }
}
