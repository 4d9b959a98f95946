namespace CornerOffice.Presentation;

/// <summary>Marks the object to which the players' cursors belong.</summary>
public sealed class PlayerUIControllerManager : SingletonBehaviour<PlayerUIControllerManager>;
