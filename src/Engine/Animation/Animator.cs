namespace CornerOffice.Engine;

/// <summary>
/// Plays clips by name, on layers. Child objects that are named like a bone move with that bone. A fighter has no such objects: its
/// physics bodies follow the rotations that <see cref="GetBoneTurn(int)"/> returns.
/// </summary>
public sealed class Animator : Behaviour
{
    private const float ChangeSeconds = 0.15f;

    [Authored] private AnimationClip? _clip;
    [Authored] private AnimationClip[] _clips = [];
    [Authored] private AnimatorParameter[] _parameters = [];
    [Authored] private float _speed = 1;

    private AnimatorLayers? _layers;

    /// <summary>The speed of all clips, where 1 is normal.</summary>
    public float Speed { get => _speed; set => _speed = MathF.Max(0, value); }

    public IReadOnlyList<AnimatorParameter> Parameters { get => _parameters; set => _parameters = [.. value]; }

    /// <summary>The clips that the animator can play. If none are set, it can play every clip of the game.</summary>
    public IReadOnlyList<AnimationClip> Clips
    {
        get => _clips.Length > 0 ? _clips : Assets.All<AnimationClip>();
        set => _clips = [.. value];
    }

    private AnimatorLayers Layers => _layers ??= new(GameObject);

    /// <summary>Returns a number that stands for a name, for fast comparisons of states and parameters.</summary>
    public static int StringToHash(string name)
    {
        var hash = 2166136261;
        foreach (var letter in name) hash = (hash ^ letter) * 16777619;
        return (int)hash;
    }

    protected override void OnCreate()
    {
        if (Layers[0].Clip == null && _clip != null) Layers.Play(_clip);
        foreach (var parameter in _parameters) ApplyParameter(parameter, parameter.value);
    }

    internal override void OnAnimate() => Layers.Advance(Time.Delta * _speed * Pace());

    /// <summary>
    /// Plays the clip with the given name. If the clip is playing already, it continues, unless a start time is given. An unknown or
    /// empty name changes nothing.
    /// </summary>
    public void Play(string state, int layer = 0, float normalizedTime = float.NaN)
    {
        if (Find(state) is not { } clip) return;
        if (!float.IsNaN(normalizedTime)) Layers.Play(clip, layer, normalizedTime);
        else if (Layers[layer].Clip != clip) Layers.Play(clip, layer);
    }

    /// <summary>Moves the layer's current clip to a time, from 0 for its start to 1 for its end.</summary>
    public void Seek(float normalizedTime, int layer = 0)
    {
        if (Layers[layer].Clip is { } clip) Layers.Play(clip, layer, normalizedTime);
    }

    /// <summary>Blends into another state. The duration is a fraction of the current clip's length.</summary>
    public void CrossFade(string state, float normalizedDuration, int layer = 0) =>
        CrossFadeInSeconds(state, normalizedDuration * GetCurrentState(layer).Length, layer);

    /// <summary>Blends into another state. If that state is playing already, it continues.</summary>
    public void CrossFadeInSeconds(string state, float seconds, int layer = 0)
    {
        if (Find(state) is { } clip && Layers[layer].Clip != clip) Layers.CrossFade(clip, seconds, layer);
    }

    /// <summary>Returns the state that the layer plays, or that it is blending out of.</summary>
    public AnimatorState GetCurrentState(int layer = 0) => Layers[layer].Current;

    /// <summary>Returns the state that the layer is blending into, or an empty state.</summary>
    public AnimatorState GetNextState(int layer = 0) => Layers[layer].Next;

    public bool IsInTransition(int layer = 0) => Layers[layer].IsBlending;

    /// <summary>
    /// Returns how strongly a layer overrides the layers below it, from 0 to 1. It affects only bones that its clip names.
    /// </summary>
    public float GetLayerWeight(int layer) => Layers[layer].Weight;

    /// <summary>
    /// Sets how strongly a layer overrides the layers below it. All layers except the first start at 0, and don't play until this is
    /// raised.
    /// </summary>
    public void SetLayerWeight(int layer, float weight) => Layers[layer].Weight = Mathf.Clamp01(weight);

    public float GetFloat(string name) => Parameter(StringToHash(name))?.value ?? 0;
    public float GetFloat(int nameHash) => Parameter(nameHash)?.value ?? 0;
    public void SetFloat(string name, float value) => Set(StringToHash(name), value);
    public void SetFloat(int nameHash, float value) => Set(nameHash, value);

    public int GetInteger(string name) => (int)GetFloat(name);
    public int GetInteger(int nameHash) => (int)GetFloat(nameHash);
    public void SetInteger(string name, int value) => SetFloat(name, value);
    public void SetInteger(int nameHash, int value) => SetFloat(nameHash, value);

    public bool GetBool(string name) => GetFloat(name) != 0;
    public bool GetBool(int nameHash) => GetFloat(nameHash) != 0;
    public void SetBool(string name, bool value) => SetFloat(name, value ? 1 : 0);
    public void SetBool(int nameHash, bool value) => SetFloat(nameHash, value ? 1 : 0);

    /// <summary>Returns the number of a bone, for <see cref="GetBoneTurn(int)"/>. It is the same for all animators.</summary>
    public static int FindBone(string name) => BoneNames.NumberOf(name);

    /// <summary>Returns how far the pose turns a bone. Its local rotation is its rest rotation multiplied by this turn.</summary>
    public Quaternion GetBoneTurn(int bone) => Layers.StateOf(bone).Turn;

    public Quaternion GetBoneTurn(string bone) => GetBoneTurn(FindBone(bone));

    private AnimationClip? Find(string state)
    {
        if (state.Length == 0) return null;
        if (_clips.Length == 0) return Assets.Find<AnimationClip>(state);
        foreach (var clip in _clips)
            if (clip.Name == state) return clip;
        return null;
    }

    private AnimatorParameter? Parameter(int nameHash)
    {
        foreach (var parameter in _parameters)
            if (parameter.NameHash == nameHash) return parameter;
        return null;
    }

    private void Set(int nameHash, float value)
    {
        if (Parameter(nameHash) is not { } parameter || parameter.value == value) return;
        var change = value - parameter.value;
        parameter.value = value;
        ApplyParameter(parameter, change);
    }

    private void ApplyParameter(AnimatorParameter parameter, float change)
    {
        if (parameter.steers == AnimatorParameterUse.Offset) Layers[0].Shift(change);
        if (parameter.steers == AnimatorParameterUse.Clip && parameter.value >= 0 && parameter.value < _clips.Length)
            CrossFadeInSeconds(_clips[(int)parameter.value].Name, ChangeSeconds);
    }

    private float Pace()
    {
        var pace = 1f;
        foreach (var parameter in _parameters)
            if (parameter.steers == AnimatorParameterUse.Speed) pace *= parameter.value;
        return pace;
    }
}
