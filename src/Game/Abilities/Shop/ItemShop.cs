namespace CornerOffice.Abilities;

/// <summary>The parts of the screen on which a shop shows the selected item.</summary>
public sealed class ItemShop
{
    public Transform screenParent = null!;
    public TextMesh itemName = null!;
    public TextMesh itemDescription = null!;
    public TextMesh passiveDescription = null!;
    public TextMesh itemCost = null!;

    /// <summary>The parent of the star sprites that show the item's rating.</summary>
    public Transform starsParent = null!;

    /// <summary>The colour of a lit star.</summary>
    public Color starColor = Color.White;

    /// <summary>The item's model is shown at the position of this object.</summary>
    public GameObject itemMesh = null!;
}
