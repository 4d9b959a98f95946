namespace CornerOffice.Engine;

/// <summary>
/// On a component whose public methods are what clips can call. A clip's calls are checked against all such classes, once there is one.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class AnswersClipsAttribute : Attribute;
