namespace CornerOffice.Port;

/// <summary>An empty component, on the object that <see cref="AddADManager"/> creates for advertisements.</summary>
public sealed class ADManager : Behaviour;
