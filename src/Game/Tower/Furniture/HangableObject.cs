namespace CornerOffice.Tower;

/// <summary>Something to hang on.</summary>
public class HangableObject : Behaviour;
