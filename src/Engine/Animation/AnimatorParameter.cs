namespace CornerOffice.Engine;

public enum AnimatorParameterKind
{
    Float,
    Int,
    Bool,
}

/// <summary>A named value that an animator obeys.</summary>
public sealed class AnimatorParameter
{
    public string name = "";
    public AnimatorParameterKind kind;

    /// <summary>0 and 1 for no and yes.</summary>
    public float value;

    public int NameHash => Animator.StringToHash(name);
}
