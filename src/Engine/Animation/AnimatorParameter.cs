namespace CornerOffice.Engine;

public enum AnimatorParameterKind
{
    Float,
    Int,
    Bool,
}

/// <summary>What a parameter steers in its animator.</summary>
public enum AnimatorParameterUse
{
    None,

    /// <summary>How fast everything plays.</summary>
    Speed,

    /// <summary>How far ahead the clip is, in its lengths: makes twins move out of step.</summary>
    Offset,

    /// <summary>Which of the animator's clips plays: the first at 0 or no, the second at 1 or yes.</summary>
    Clip,
}

/// <summary>A named value that the game sets and an animator obeys.</summary>
public sealed class AnimatorParameter
{
    public string name = "";
    public AnimatorParameterKind kind;
    public AnimatorParameterUse steers;

    /// <summary>0 and 1 for no and yes.</summary>
    public float value;

    public int NameHash => Animator.StringToHash(name);
}
