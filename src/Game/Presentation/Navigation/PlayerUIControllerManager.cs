namespace CornerOffice.Presentation;

/// <summary>Marks where the players' cursors are at home.</summary>
public sealed class PlayerUIControllerManager : SingletonBehaviour<PlayerUIControllerManager>;
