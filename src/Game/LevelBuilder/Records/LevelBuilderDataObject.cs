namespace CornerOffice.LevelBuilder;

/// <summary>The base class of everything that is placed in a level.</summary>
public abstract class LevelBuilderDataObject;
