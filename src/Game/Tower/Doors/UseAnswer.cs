namespace CornerOffice.Tower;

/// <summary>
/// Shows a text to a player who presses Use where the key does nothing yet. The text says what works instead, or when Use will work.
/// </summary>
public sealed class UseAnswer : Behaviour
{
    private const float ShownSeconds = 2.5f;
    private const float ReachUp = 2;

    /// <summary>
    /// The instance at which a player pressed Use last. All others hide their text, because texts side by side would overlap.
    /// </summary>
    [PerRun] private static UseAnswer? _lastAsked;

    /// <summary>How far from the object a hero may stand, in units.</summary>
    [Authored] private float _reach = 1.1f;

    /// <summary>An object that is active while Use does something here. If it is not set, Use never does anything here.</summary>
    [Authored] private GameObject? _openSpot;

    [Authored] private WorldSpaceSpringReveal _answer = null!;

    private float _shownUntil;

    /// <summary>Runs late in the frame, when anything else that reacts to the key has already done so.</summary>
    protected override void OnLateFrame()
    {
        var isShut = _openSpot == null || !_openSpot.ActiveSelf;
        if (isShut && FindAsking() is { } hero)
        {
            (_lastAsked, _shownUntil) = (this, Time.Now + ShownSeconds);
            _answer.SetVisible(true, character: hero);
        }
        else if (!isShut || Time.Now > _shownUntil || _lastAsked != this) _answer.SetVisible(false);
    }

    protected override void OnDestroy()
    {
        if (ReferenceEquals(_lastAsked, this)) _lastAsked = null;
    }

    private CharacterMovement? FindAsking()
    {
        if (!UnitManager.HasInstance || UpgradeMenuContoller.IsOpen) return null;
        foreach (var hero in UnitManager.Instance.LivingHeroes)
        {
            if (hero.Movement.IsInAnElevator || !hero.Movement.WantsToUse) continue;
            var way = hero.Position - Transform.Position;
            if (MathF.Abs(way.X) < _reach && MathF.Abs(way.Y) < ReachUp && hero.Movement.Input.PressUse()) return hero.Movement;
        }
        return null;
    }
}
