namespace CornerOffice.Abilities;

public enum ItemType
{
    LimbItem,
    CafeteriaItem,
    MoveItem,
}

/// <summary>An item of a shop: a snack, or something to wear that gives passives.</summary>
public sealed class ShopItems : DataAsset
{
    /// <summary>Nothing in the game uses this.</summary>
    public ItemType itemType;
    [TextKey] public string itemName = "";
    [TextKey] public string itemDescription = "";

    /// <summary>The price that is shown. Nothing is ever paid.</summary>
    public int itemCost;

    /// <summary>How many of the stars on the shop's screen are coloured.</summary>
    public int stars;

    // The part of the body on which the item is worn. If several are set, the first counts.
    public bool changeHead;
    public bool changeRightArm;
    public bool changeLeftArm;
    public bool changeRightLeg;
    public bool changeLeftLeg;

    [Template] public UpgradedLimbs? newLimbMesh;
    public PassiveData[] passives = [];
    [TextKey] public string passiveDescription = "";

    /// <summary>The item that the players must own before this one is offered.</summary>
    public ShopItems? itemRequirement;

    /// <summary>Whether the item is offered even if the players own it.</summary>
    public bool canRepeat;

    /// <summary>The state that a hero plays to eat or drink a snack.</summary>
    public CharacterMovementState? movementState;

    public bool IsOnOffer(List<ShopItems> owned) =>
        (canRepeat || !owned.Contains(this)) && (itemRequirement == null || owned.Contains(itemRequirement));

    /// <summary>Puts the item on a character. This only changes the character's looks.</summary>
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
