using static CornerOffice.Sound.AmbienceSoundBank;

namespace CornerOffice.Sound;

/// <summary>
/// The background sound of a place: loops whose volume varies, and effects at random intervals. It plays until it is stopped.
/// </summary>
public sealed class AmbienceSoundInstance : MultiSoundInstance
{
    private readonly List<SoundInstance> _loopSounds = [];
    private readonly List<LoopData> _loopData = [];

    // The volume of each loop follows Perlin noise. These are the loops' positions in that noise.
    private readonly List<float> _loopSeeds = [];

    private readonly List<SoundInstance> _effectSounds = [];
    private readonly List<EffectData> _effectData = [];
    private readonly List<float> _effectCooldowns = [];

    public AmbienceSoundInstance AddLoop(LoopData loop)
    {
        var sound = AddChild(loop.Sound, loop.RolloffDistance, isLooping: true, _delayDuration);
        if (sound == null) return this;
        _loopSounds.Add(sound);
        _loopData.Add(loop);
        _loopSeeds.Add(Random.Value);
        return this;
    }

    public AmbienceSoundInstance AddEffect(EffectData effect)
    {
        _effectData.Add(effect);
        _effectCooldowns.Add(effect.Cooldown.ChooseRandom());
        return this;
    }

    public override void UpdateSound(float delta)
    {
        base.UpdateSound(delta);
        if (!IsPlaying) return;
        for (var i = 0; i < _loopSounds.Count; i++) UpdateLoop(i, delta);
        for (var i = 0; i < _effectData.Count; i++) UpdateEffect(i, delta);
    }

    /// <summary>
    /// Returns a random position in a direction that the effect allows. It is at most as far from the centre as the effect's greatest
    /// <c>SpawnDistance</c>, and can be nearer than the smallest.
    /// </summary>
    public Vector3 GetEffectPosition(EffectData effect, Vector3 centre)
    {
        var direction = effect.SpawnMode switch
        {
            EffectData.SpatialMode.XZHemisphere => Upward(Random.InsideUnitSphere),
            EffectData.SpatialMode.XZCircle => RandomUtils.InsideUnitCircleOnPlane(Vector3.Up),
            EffectData.SpatialMode.XYCircle => RandomUtils.InsideUnitCircleOnPlane(Vector3.Forward),
            _ => Random.InsideUnitSphere,
        };
        return centre + direction * effect.SpawnDistance.ChooseRandom();
    }

    public void DeregisterEffect(SoundInstance sound)
    {
        DeregisterChildSound(sound);
        _effectSounds.Remove(sound);
    }

    public override void Reset()
    {
        base.Reset();
        _loopSounds.Clear();
        _loopData.Clear();
        _loopSeeds.Clear();
        _effectSounds.Clear();
        _effectData.Clear();
        _effectCooldowns.Clear();
    }

    public override string GetStatusString()
    {
        var lines = _loopData.Select((loop, i) =>
            FormattableString.Invariant($"Loop: {loop.Sound.GetName()} ({Noise.GetNormalizedPerlin(_loopSeeds[i]):0.00}%)"))
            .Concat(_effectSounds.Select(sound => FormattableString.Invariant(
                $"Effect: {sound.GetStatusString()} (Distance: {Vector3.Distance(sound.Transform.Position, Transform.Position):0.00})")));
        return _loopSounds.Count + _effectSounds.Count == 0 ? "No effects or loops" : string.Join('\n', lines);
    }

    private void UpdateLoop(int i, float delta)
    {
        _loopSeeds[i] += _loopData[i].VaritaionFrequency * delta;
        Sustain(_loopSounds[i], _loopData[i].VolumeVariationRange.GetValue(Noise.GetNormalizedPerlin(_loopSeeds[i])));
    }

    private void UpdateEffect(int i, float delta)
    {
        _effectCooldowns[i] -= delta;
        if (_effectCooldowns[i] > 0) return;
        _effectCooldowns[i] = _effectData[i].Cooldown.ChooseRandom();
        PlayEffect(_effectData[i]);
    }

    private void PlayEffect(EffectData effect)
    {
        var sound = effect.Sound.Fetch(_soundPool!);
        if (sound == null) return;
        sound.SetDelay(_delayDuration);
        PassOnMultipliers(sound);
        foreach (var filter in _filters) sound.AddFilter(filter);
        if (MixerGroup != null) sound.SetMixerGroup(MixerGroup);
        if (effect.Sound.IsClip) ((EffectSoundInstance)sound).SetRolloffDistance(effect.SpawnDistance.Min, effect.SpawnDistance.Max);

        if (_place.Mode == PositionMode.TwoDimensional) sound.Play2D();
        else sound.Play3D(GetEffectPosition(effect, Transform.Position));

        _effectSounds.Add(sound);
        RegisterChildSound(sound);
        sound.OnFinish(() => DeregisterEffect(sound));
    }

    private static Vector3 Upward(Vector3 direction) => new(direction.X, MathF.Abs(direction.Y), direction.Z);
}
