namespace CornerOffice.Engine;

/// <summary>
/// Gives each bone a number, so that no names have to be compared while clips play. The name of a left or right bone begins with its
/// side.
/// </summary>
internal static class BoneNames
{
    private const string Left = "Left";
    private const string Right = "Right";

    private static readonly Dictionary<string, int> _numbers = [];
    private static readonly List<string> _names = [];

    public static int NumberOf(string name)
    {
        if (_numbers.TryGetValue(name, out var number)) return number;
        _names.Add(name);
        return _numbers[name] = _names.Count - 1;
    }

    public static string NameOf(int bone) => _names[bone];

    public static bool IsLeft(string bone) => bone.StartsWith(Left, StringComparison.Ordinal);
    public static bool IsRight(string bone) => bone.StartsWith(Right, StringComparison.Ordinal);

    public static string WithoutSide(string bone)
    {
        if (IsLeft(bone)) return bone[Left.Length..];
        return IsRight(bone) ? bone[Right.Length..] : bone;
    }

    /// <summary>Returns the name of the same bone on the other side. A bone without a side gets its own name back.</summary>
    public static string Opposite(string bone)
    {
        if (IsLeft(bone)) return Right + WithoutSide(bone);
        return IsRight(bone) ? Left + WithoutSide(bone) : bone;
    }
}
