namespace CornerOffice.Tower;

/// <summary>Tells whoever presses Use before a shut door when it opens.</summary>
public sealed class ShutDoorAnswer : Behaviour
{
    private const float ShownSeconds = 2.5f;
    private static readonly Vector2 _reach = new(1.2f, 2);

    /// <summary>Switched on while the door can be used.</summary>
    [Authored] private GameObject _openSpot = null!;

    [Authored] private WorldSpaceSpringReveal _answer = null!;

    private float _shownUntil;

    protected override void OnFrame()
    {
        var isShut = !_openSpot.ActiveSelf;
        if (isShut && IsAskedToOpen()) _shownUntil = Time.Now + ShownSeconds;
        _answer.SetVisible(isShut && Time.Now < _shownUntil);
    }

    private bool IsAskedToOpen()
    {
        if (!UnitManager.HasInstance) return false;
        foreach (var hero in UnitManager.Instance.LivingHeroes)
        {
            var way = hero.Position - Transform.Position;
            if (MathF.Abs(way.X) < _reach.X && MathF.Abs(way.Y) < _reach.Y && hero.Movement.Input.PressUse()) return true;
        }
        return false;
    }
}
