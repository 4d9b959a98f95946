namespace CornerOffice.Tower;

/// <summary>Tells a player who presses Use, where that does nothing, what would, or when it will.</summary>
public sealed class UseAnswer : Behaviour
{
    private const float ShownSeconds = 2.5f;
    private const float ReachUp = 2;

    /// <summary>The one that was asked last. Others beside it are silent: their words would lie over each other.</summary>
    [PerRun] private static UseAnswer? _lastAsked;

    [Authored] private float _reach = 1.1f;

    /// <summary>Switched on while Use does something.</summary>
    [Authored] private GameObject? _openSpot;

    [Authored] private WorldSpaceSpringReveal _answer = null!;

    private float _shownUntil;

    /// <summary>Late in the frame, when whatever the press was for has taken it.</summary>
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
