namespace CornerOffice.Engine;

/// <summary>
/// Marks a component whose public methods can be called by clips. If any class has this mark, the calls of all clips are checked against
/// the marked classes.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class AnswersClipsAttribute : Attribute;
