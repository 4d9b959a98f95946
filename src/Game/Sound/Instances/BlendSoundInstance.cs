namespace CornerOffice.Sound;

/// <summary>Layers that play at the same time. One value from 0 to 1 decides how loud each of them is.</summary>
public sealed class BlendSoundInstance : MultiSoundInstance
{
    private readonly List<SoundInstance> _layerSounds = [];
    private readonly List<BlendSoundBank.LayerData> _layerData = [];
    private float _blendParameter;

    public float BlendParameter { get => _blendParameter; set => _blendParameter = Mathf.Clamp01(value); }
    public IReadOnlyList<SoundInstance> Layers => _layerSounds;
    public IReadOnlyList<BlendSoundBank.LayerData> LayerData => _layerData;
    public int NumLayers => _layerSounds.Count;

    public BlendSoundInstance SetBlendParameter(float value)
    {
        BlendParameter = value;
        return this;
    }

    public BlendSoundInstance AddLayer(BlendSoundBank.LayerData layer)
    {
        var sound = AddChild(layer.Sound, layer.RolloffDistance, isLooping: true, _delayDuration);
        if (sound == null) return this;
        _layerSounds.Add(sound);
        _layerData.Add(layer);
        return this;
    }

    public override void UpdateSound(float delta)
    {
        base.UpdateSound(delta);
        if (!IsPlaying) return;

        var isOver = true;
        for (var i = 0; i < _layerSounds.Count; i++)
        {
            Sustain(_layerSounds[i], _layerData[i].BlendCurve.Evaluate(_blendParameter));
            isOver &= _layerSounds[i].HasFinished;
        }
        if (isOver) Finish();
    }

    public override void Reset()
    {
        base.Reset();
        _layerSounds.Clear();
        _layerData.Clear();
        _blendParameter = 0;
    }

    public override string GetStatusString() => NumLayers == 0 ? "No layers" : string.Join('\n', _layerData.Select(Describe));

    private string Describe(BlendSoundBank.LayerData layer) =>
        FormattableString.Invariant($"{layer.Sound.GetName()} ({layer.BlendCurve.Evaluate(_blendParameter) * 100:0}%)");
}
