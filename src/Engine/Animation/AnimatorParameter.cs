namespace CornerOffice.Engine;

public enum AnimatorParameterKind
{
    Float,
    Int,
    Bool,
}

/// <summary>What a parameter changes in its animator.</summary>
public enum AnimatorParameterUse
{
    None,

    /// <summary>The speed of all clips.</summary>
    Speed,

    /// <summary>How far the clip is moved ahead, in lengths of the clip. Two figures with different values move out of step.</summary>
    Offset,

    /// <summary>Which of the animator's clips plays: the first for 0 or false, the second for 1 or true.</summary>
    Clip,
}

/// <summary>A named value that the game sets and an animator uses.</summary>
public sealed class AnimatorParameter
{
    public string name = "";
    public AnimatorParameterKind kind;
    public AnimatorParameterUse steers;

    /// <summary>The value. False is 0 and true is 1.</summary>
    public float value;

    public int NameHash => Animator.StringToHash(name);
}
