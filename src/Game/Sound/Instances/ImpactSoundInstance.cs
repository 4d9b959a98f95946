namespace CornerOffice.Sound;

/// <summary>
/// The sound of a collision. The velocity that it stores only appears in <see cref="SoundInstance.GetStatusString"/>. The volume is set
/// by the <see cref="ImpactSoundBank"/>.
/// </summary>
public sealed class ImpactSoundInstance : EffectSoundInstance
{
    public float ImpactVelocity { get; private set; }
    public FloatRange VelocityRange { get; private set; }

    public void SetImpactVelocity(float velocity) => ImpactVelocity = MathF.Max(0, velocity);
    public void SetVelocityRange(float min, float max) => VelocityRange = new(MathF.Max(0, min), MathF.Max(0, max));

    private protected override string StatusDetails =>
        FormattableString.Invariant($"Velocity: {VelocityRange.GetProportion(ImpactVelocity) * 100:0}%, {base.StatusDetails}");
}
