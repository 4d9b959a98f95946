namespace CornerOffice.Tower;

/// <summary>
/// A ceiling lamp. If any player has the passive for faulty wiring, the first enemy who flies into the lamp gets an electric shock, and
/// the lamp breaks.
/// </summary>
public sealed class TrapCeilingLamp : TrapElectrical
{
    public GameObject normalBulb = null!;
    public GameObject brokenBulb = null!;
    public EffectSoundBank? bulbExplodeSound;
    public EffectSoundBank? electricalPopSound;

    protected override bool TrapEnabled() => !_isBroken && PassiveManager.Current.HasFaultyWiring();

    /// <summary>
    /// Returns whether the enemy sticks to the lamp for a moment. The hero who hurt the enemy last needs a passive for that.
    /// </summary>
    protected override bool ShouldCreateJoint(Health toUnit) =>
        PassiveManager.Current.EnemiesStickToWalls(toUnit.Unit.Movement.LastDamagingUnit?.Hero);

    protected override void SetBrokenVisualsOn()
    {
        base.SetBrokenVisualsOn();
        normalBulb.SetActive(false);
        brokenBulb.SetActive(true);
        var bulb = brokenBulb.Transform;
        bulbExplodeSound.Play(bulb);
        electricalPopSound.Play(bulb);

        var down = -Transform.Up;
        EffectsController.MakeGlassChips(Random.Range(5, 7), bulb.Position + 0.23f * down, 0.4f * down, explosionForce: 1);
        EffectsController.CreateElectricSparkEffect(Random.Range(4, 6), bulb.Position + 0.1f * down, down, explosiveForce: 1);
        EffectsController.MakeLightBulbPopLight(bulb.Position + 0.18f * down, bulb);
    }
}
