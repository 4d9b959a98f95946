namespace CornerOffice.Port;

/// <summary>Marks the object for advertisements, which stays when scenes change.</summary>
public sealed class ADManager : Behaviour;
