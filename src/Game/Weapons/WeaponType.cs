namespace CornerOffice.Weapons;

/// <summary>What a character can hold, and how it sits in the hand. None changes nothing, Hide Weapons empties the hands.</summary>
public sealed partial class WeaponType : ScriptableEnum
{
    public enum WeaponAttachTo
    {
        RightHand,
        LeftHand,

        /// <summary>One copy in each.</summary>
        BothHands,

        /// <summary>A body of its own, tied to the hands.</summary>
        JointBased,
    }

    public Weapon? prefab;

    /// <summary>What the hand shows once the prefab has broken in it; nothing where this is left out.</summary>
    public Weapon? prefabOnceBroken;

    public Vector3 localPosition;
    public Vector3 localEulerAngles;
    public WeaponAttachTo attachedTo;

    // How the hands hold a joint-based weapon.
    public bool leftHandMotionFreeze;
    public float leftHandMotionDrive;
    public float leftHandAngularDrive;
    public bool rightHandMotionFreeze;
    public float rightHandMotionDrive;
    public float rightHandAngularDrive;

    protected override IEnumerable<string> FindFaults()
    {
        foreach (var fault in base.FindFaults()) yield return fault;
        if (prefab == null && Name is not ("None" or "Hide Weapons")) yield return $"{Name} has no prefab to put in the hand";
        if (prefab is { weaponCanBeBroken: true } && prefabOnceBroken == null && prefab.GetComponentInChildren<ReachMark>(true) != null)
            yield return $"{Name} lights the floor before a blow, and has no prefabOnceBroken that still does when it is broken";
    }
}
