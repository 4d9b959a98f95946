namespace CornerOffice.Presentation;

/// <summary>What all menus share.</summary>
public sealed class UISettings : DataAsset;
