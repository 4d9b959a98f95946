namespace CornerOffice.Engine;

/// <summary>
/// Plays clips by name, on layers, and answers how each bone is turned. It moves the objects below it that bear the
/// bones' names; a fighter has none there, and its bodies follow what the animator answers.
/// </summary>
public sealed class Animator : Behaviour
{
    [Authored] private AnimationClip[] _clips = [];
    [Authored] private AnimatorParameter[] _parameters = [];

    /// <summary>How fast everything plays; 1 is as authored.</summary>
    public float Speed { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    public IReadOnlyList<AnimatorParameter> Parameters => _parameters;

    /// <summary>What it can play: the clips listed for it, or else all there are.</summary>
    public IReadOnlyList<AnimationClip> Clips => throw new NotImplementedException();

    /// <summary>The number by which states and parameters can be compared instead of by name.</summary>
    public static int StringToHash(string name) => throw new NotImplementedException();

    /// <summary>Plays a state. Without a start time, one that plays already goes on. An unknown or empty name changes nothing.</summary>
    public void Play(string state, int layer = 0, float normalizedTime = float.NaN) => throw new NotImplementedException();

    /// <summary>Blends into a state over a part of the present one's length.</summary>
    public void CrossFade(string state, float normalizedDuration, int layer = 0) => throw new NotImplementedException();

    public void CrossFadeInSeconds(string state, float seconds, int layer = 0) => throw new NotImplementedException();

    /// <summary>What the layer plays, or blends out of.</summary>
    public AnimatorState GetCurrentState(int layer = 0) => throw new NotImplementedException();

    /// <summary>What the layer blends into; nothing outside a transition.</summary>
    public AnimatorState GetNextState(int layer = 0) => throw new NotImplementedException();

    public bool IsInTransition(int layer = 0) => throw new NotImplementedException();

    /// <summary>How strongly a layer covers those below it, 0 to 1; the first always counts whole. It covers only the bones its clip names.</summary>
    public float GetLayerWeight(int layer) => throw new NotImplementedException();
    public void SetLayerWeight(int layer, float weight) => throw new NotImplementedException();

    public float GetFloat(string name) => GetFloat(StringToHash(name));
    public float GetFloat(int nameHash) => throw new NotImplementedException();
    public void SetFloat(string name, float value) => SetFloat(StringToHash(name), value);
    public void SetFloat(int nameHash, float value) => throw new NotImplementedException();

    public int GetInteger(string name) => GetInteger(StringToHash(name));
    public int GetInteger(int nameHash) => throw new NotImplementedException();
    public void SetInteger(string name, int value) => SetInteger(StringToHash(name), value);
    public void SetInteger(int nameHash, int value) => throw new NotImplementedException();

    public bool GetBool(string name) => GetBool(StringToHash(name));
    public bool GetBool(int nameHash) => throw new NotImplementedException();
    public void SetBool(string name, bool value) => SetBool(StringToHash(name), value);
    public void SetBool(int nameHash, bool value) => throw new NotImplementedException();

    /// <summary>The number of a bone for <see cref="GetBoneTurn(int)"/>; the same for all animators.</summary>
    public static int FindBone(string name) => throw new NotImplementedException();

    /// <summary>How the pose turns a bone from its rest, in the bone's own axes: its local rotation is rest * turn.</summary>
    public Quaternion GetBoneTurn(int bone) => throw new NotImplementedException();
    public Quaternion GetBoneTurn(string bone) => GetBoneTurn(FindBone(bone));
}
