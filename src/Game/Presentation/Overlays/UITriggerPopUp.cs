namespace CornerOffice.Presentation;

/// <summary>The parts of the card that appears over a snack on a counter in the warehouse.</summary>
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
