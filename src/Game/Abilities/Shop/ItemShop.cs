namespace CornerOffice.Abilities;

/// <summary>The parts of the screen on which a shop shows the chosen item.</summary>
public sealed class ItemShop
{
    public Transform screenParent = null!;
    public TextMesh itemName = null!;
    public TextMesh itemDescription = null!;
    public TextMesh passiveDescription = null!;
    public TextMesh itemCost = null!;

    /// <summary>Its sprites are the stars.</summary>
    public Transform starsParent = null!;

    /// <summary>Of a lit star.</summary>
    public Color starColor = Color.White;

    /// <summary>The model is shown under it.</summary>
    public GameObject itemMesh = null!;
}
