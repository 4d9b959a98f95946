namespace CornerOffice.Engine;

/// <summary>On a component whose methods clips call by name. A clip's calls are checked against all such classes, once there is one.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class AnswersClipsAttribute : Attribute;
