namespace CornerOffice.Tower;

/// <summary>
/// A dispenser that is empty after a few sips. The effect of a sip comes from the state that its <see cref="PlayerMovementTrigger"/>
/// plays.
/// </summary>
public sealed class WaterCooler : Behaviour, IUsable
{
    private const float LevelTolerance = 0.03f;
    private const float DrainRate = 2;

    [Authored] private DispenserType _dispenserType;
    [Authored] private int _sipsTotal = 3;
    [Authored] private int _sipsRemaining = 2;

    /// <summary>The liquid in the tank. Its origin is at the bottom of the tank, and a height scale of 1 fills the tank.</summary>
    [Authored] private Transform? _liquid;

    // How the dispenser sounds and looks once it is empty.
    [Authored] private ImpactSoundBank? _emptyImpactSounds;
    [Authored] private Renderer? _backLight;
    [Authored] private Material? _dimLightMaterial;

    public DispenserType DispenserType => _dispenserType;

    /// <summary>
    /// Whether the dispenser can appear on a floor. Once both coffee and water have been bought, coffee replaces water. In a custom game,
    /// the founder decides on water.
    /// </summary>
    public bool IsOnOffer => _dispenserType switch
    {
        DispenserType.WaterCooler when CustomGameManager.Game is { } game => game.addWaterCoolers,
        DispenserType.WaterCooler => ExpansionData.WaterCoolers.IsOwned && !ExpansionData.CoffeeStation.IsOwned,
        DispenserType.CoffeeStation => ExpansionData.CoffeeStation.IsOwned,
        _ => true,
    };

    protected override void OnFrame()
    {
        if (_liquid == null || _dispenserType == DispenserType.VendingMachine) return;
        var scale = _liquid.LocalScale;
        var targetLevel = (float)_sipsRemaining / _sipsTotal;
        if (MathF.Abs(targetLevel - scale.Y) <= LevelTolerance) return;
        _liquid.LocalScale = scale.WithY(Mathf.Lerp(scale.Y, targetLevel, Mathf.Clamp01(DrainRate * Time.Delta)));
    }

    public bool CanUse() => _sipsRemaining > 0;

    public void Use(CharacterMovement character)
    {
        _sipsRemaining--;
        if (_sipsRemaining == 0) ShowEmpty();
        character.SetCanPee(true);
    }

    private void ShowEmpty()
    {
        if (TryGetComponent<ImpactSounds>(out var sounds)) sounds.ChangeImpactSounds(_emptyImpactSounds);
        if (_backLight != null && _dimLightMaterial != null) _backLight.SharedMaterial = _dimLightMaterial;
    }
}
