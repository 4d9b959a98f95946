namespace CornerOffice.Presentation;

/// <summary>The parts of the card that appears over an item in the shop.</summary>
public sealed class UITriggerPopUp
{
    public TextMesh? itemName;
    public TextMesh? itemDescription;
    public TextMesh? itemCost;
    public GameObject? itemMesh;
    public SpriteRenderer? buttonBackground;
    public Color availableColor = Color.White;
    public Color unavailableColor = Color.Grey;
}
