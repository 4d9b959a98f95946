namespace CornerOffice.Presentation;

/// <summary>Lets the edge of the screen pulse red while the main hero is nearly out.</summary>
public sealed class LowHealthGlow : Behaviour
{
    private const float CriticalHealth = 2;
    private const float LowHealth = 3.5f;

    private Graphic _image = null!;
    private Unit? _hero;

    protected override void OnCreate()
    {
        _image = RequireComponent<Graphic>();
        _image.Color = _image.Color.WithAlpha(0);
    }

    protected override void OnFrame()
    {
        // A fallen hero is followed by the next one, or the screen would stay red for those who play on.
        if ((_hero == null || !_hero.Health.IsAlive) && UnitManager.HasInstance && UnitManager.Instance.GetLeadingHero() is { } hero) _hero = hero;
        // Four players share the health of one, so that a full bar can be a low number.
        var isHurt = _hero != null && _hero.Health.NormalizedHealth < 1;
        _image.Color = _image.Color.WithAlpha(isHurt ? AlphaAt(_hero!.Health.CurrentHealth) : 0);
    }

    private static float AlphaAt(float health) => health switch
    {
        <= CriticalHealth => MathF.Sin(8 * Time.Now) * 0.2f + 0.45f,
        <= LowHealth => MathF.Sin(6 * Time.Now) * 0.08f + 0.22f,
        _ => 0,
    };
}
