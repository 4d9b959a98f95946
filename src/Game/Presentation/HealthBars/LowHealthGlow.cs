namespace CornerOffice.Presentation;

/// <summary>Makes the edge of the screen pulse red while any hero has very little health.</summary>
public sealed class LowHealthGlow : Behaviour
{
    private const float CriticalHealth = 2;
    private const float LowHealth = 3.5f;

    // Fractions of the full health. The screen turns red only if the health is also low by this measure. Each of several players has only
    // a part of the usual health, so even a full bar can be below LowHealth.
    private const float CriticalShare = 0.34f;
    private const float LowShare = 0.5f;

    private Graphic _image = null!;
    private Health? _worst;

    protected override void OnCreate()
    {
        _image = RequireComponent<Graphic>();
        _image.Color = _image.Color.WithAlpha(0);
    }

    protected override void OnFrame()
    {
        FindWorst();
        _image.Color = _image.Color.WithAlpha(_worst == null ? 0 : AlphaAt(_worst.CurrentHealth, _worst.NormalizedHealth));
    }

    /// <summary>
    /// Finds the living hero who has lost the largest fraction of their health. When nobody is left, the last one found is kept, so that
    /// the screen stays red.
    /// </summary>
    private void FindWorst()
    {
        if (!UnitManager.HasInstance || UnitManager.Instance.LivingHeroes is not [var first, ..] heroes) return;
        _worst = first.Health;
        foreach (var hero in heroes)
            if (hero.Health.NormalizedHealth < _worst.NormalizedHealth) _worst = hero.Health;
    }

    private static float AlphaAt(float health, float share)
    {
        if (health <= CriticalHealth && share <= CriticalShare) return MathF.Sin(8 * Time.Now) * 0.2f + 0.45f;
        if (health <= LowHealth && share <= LowShare) return MathF.Sin(6 * Time.Now) * 0.08f + 0.22f;
        return 0;
    }
}
