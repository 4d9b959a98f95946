namespace CornerOffice.Abilities;

public enum ItemType
{
    LimbItem,
    CafeteriaItem,
    MoveItem,
}

/// <summary>One thing that a shop offers: something to wear, with its passives, or a snack.</summary>
public sealed class ShopItems : DataAsset
{
    public ItemType itemType;
    [TextKey] public string itemName = "";
    [TextKey] public string itemDescription = "";

    /// <summary>Is shown, but never taken.</summary>
    public int itemCost;
    public int stars;

    // Where it is worn: the first that is set.
    public bool changeHead;
    public bool changeRightArm;
    public bool changeLeftArm;
    public bool changeRightLeg;
    public bool changeLeftLeg;

    [Template] public UpgradedLimbs? newLimbMesh;
    public PassiveData[] passives = [];
    [TextKey] public string passiveDescription = "";

    /// <summary>Must be owned before this is offered.</summary>
    public ShopItems? itemRequirement;

    /// <summary>Is offered again to those who own it.</summary>
    public bool canRepeat;

    /// <summary>What one does with a snack.</summary>
    public CharacterMovementState? movementState;

    public bool IsOnOffer(List<ShopItems> owned) =>
        (canRepeat || !owned.Contains(this)) && (itemRequirement == null || owned.Contains(itemRequirement));

    /// <summary>Only its look.</summary>
    public void PutOn(CharacterMovement character)
    {
        if (newLimbMesh is not { } piece || !character.TryGetComponent<CharacterLimbMeshes>(out var limbs)) return;
        if (LimbIn(limbs) is { } limb) limbs.ChangeLimbs(limb, piece.GameObject);
    }

    private Renderer? LimbIn(CharacterLimbMeshes limbs) => this switch
    {
        { changeHead: true } => limbs.Head,
        { changeRightArm: true } => limbs.RightFist,
        { changeLeftArm: true } => limbs.LeftFist,
        { changeRightLeg: true } => limbs.RightFoot,
        { changeLeftLeg: true } => limbs.LeftFoot,
        _ => null,
    };
}
