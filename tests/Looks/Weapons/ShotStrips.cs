/*
 * Supplies three sets of moves to MoveStrips, which does the work: throws, guns and gadgets. Each
 * class only overrides the names of the moves, the moments and the places.
 */
namespace CornerOffice.Looks;

internal sealed class ThrownMoves : MoveStrips
{
    protected override string[] Moves => ["Mug", "Mug 2", "Banana 2", "Memo", "Star", "Star 2", "Parcel", "Hadoken", "Hadoken 2"];
    protected override float[] Moments => [0.13f, 0.26f, 0.36f, 0.5f, 0.75f, 1.3f];
    protected override float[] Places => [3.2f, 4.1f, -1.5f];
}

internal sealed class GunMoves : MoveStrips
{
    protected override string[] Moves => ["TaserGun", "GlueGun", "Pistol", "Pistol 2", "Rifle", "Rifle 2", "Cannon", "Cannon 2", "Snipe"];
    protected override float[] Moments => [0.12f, 0.175f, 0.26f, 0.36f, 0.55f, 1.2f];
    protected override float[] Places => [3.2f, 4.1f, -1.5f];
}

internal sealed class GadgetMoves : MoveStrips
{
    protected override string[] Moves => ["MailBomb", "MailBomb 2", "Swap", "Swap 2", "Lure", "Lure 2", "Hamster", "Dart", "Flash", "Lift"];
    /// <summary>
    /// These moments reach 3.6 s, against 1.3 and 1.2 s in the other two sets, so slow effects are
    /// still caught.
    /// </summary>
    protected override float[] Moments => [0.21f, 0.45f, 0.8f, 1.5f, 2.7f, 3.6f];
    protected override float[] Places => [2.2f, 4, -1.5f];
}
