namespace CornerOffice.Presentation;

/// <summary>
/// The health bar over a character. It appears when the character is hurt for the first time, and disappears when it dies.
/// </summary>
public sealed class WorldHealthBar : Behaviour
{
    private const float Height = 1.5f;
    private const int ColoredRenderer = 1;

    /// <summary>The health at and above which the bar has the last colour of the gradient.</summary>
    private const float PlentyOfHealth = 10;

    [NotAuthored] public Health? characterHealth;

    [Authored] private Transform _barTransform = null!;

    /// <summary>The parts of the bar, which are disabled at first. The second one shows the colour.</summary>
    [Authored] private List<SpriteRenderer> _renderers = [];

    [Authored] private Gradient _gradientBarColor = new((0, Color.Red), (1, Color.Green));

    private bool _showHealthBar;

    protected override void OnLateFrame()
    {
        if (characterHealth == null || !characterHealth.IsAlive) Destroy(GameObject);
        if (characterHealth == null) return;

        if (!_showHealthBar && characterHealth.NormalizedHealth < 1) ShowHealthBar();
        Follow(characterHealth.Unit);
        _barTransform.SetFraction(characterHealth.NormalizedHealth);
        _renderers[ColoredRenderer].Color = _gradientBarColor.Evaluate(Mathf.Clamp01(characterHealth.CurrentHealth / PlentyOfHealth));
    }

    private void ShowHealthBar()
    {
        _showHealthBar = true;
        foreach (var renderer in _renderers) renderer.Enabled = true;
    }

    private void Follow(Unit unit)
    {
        var position = unit.SeenPosition + Vector3.Up * Height;
        Transform.Position = LevelManager.MovingOnXZ ? position : position.WithZ(0);
        if (LevelManager.MovingOnXZ && Camera.Main is { } camera) Transform.Forward = camera.Transform.Forward.WithY(0).Normalized;
    }
}
