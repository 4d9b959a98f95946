namespace CornerOffice.Sound;

/// <summary>Changes the volume along a curve over the length of the clip.</summary>
public sealed class VolumeCurveSoundBankFilter : SoundBankFilter
{
    public AnimationCurve volumeCurve = AnimationCurve.Linear(0, 0, 1, 1);

    public override float GetVolumeMultiplier(float time, float clipLength) => volumeCurve.Evaluate(time / clipLength);
}

/// <summary>Changes the pitch along a curve over the length of the clip.</summary>
public sealed class PitchCurveSoundBankFilter : SoundBankFilter
{
    public AnimationCurve pitchCurve = AnimationCurve.Linear(0, 1, 1, 1);

    public override float GetPitchMultiplier(float time, float clipLength) => pitchCurve.Evaluate(time / clipLength);
}
