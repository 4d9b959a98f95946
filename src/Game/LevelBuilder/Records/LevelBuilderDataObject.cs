namespace CornerOffice.LevelBuilder;

/// <summary>The base of what is placed in a level.</summary>
public abstract class LevelBuilderDataObject;
