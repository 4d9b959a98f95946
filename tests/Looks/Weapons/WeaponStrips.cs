/*
 * Supplies two more sets of moves to MoveStrips, for weapons that are swung and for office
 * supplies, each with its own moments and places.
 */
namespace CornerOffice.Looks;

internal sealed class ClubMoves : MoveStrips
{
    protected override string[] Moves =>
        ["Hammer", "Hammer 2", "AxeAttack", "Chainsaw", "Broom", "Broom 2", "Bat", "Bat 2", "Sword", "Sword 2"];
    protected override float[] Moments => [0.1f, 0.2f, 0.28f, 0.37f, 0.5f, 0.8f];
    protected override float[] Places => [1.6f, 2.5f, -1.1f];
}

internal sealed class SupplyMoves : MoveStrips
{
    protected override string[] Moves =>
        ["Stapler", "Stapler 2", "CoffeeSip", "CoffeeSip 2", "Burp", "Burp 2", "Briefcase", "Briefcase 2",
            "Foam", "Foam 2", "Laser", "Reload"];

    protected override float[] Moments => [0.14f, 0.24f, 0.34f, 0.48f, 0.7f, 1.1f];
    protected override float[] Places => [1.7f, 3.5f, -1.1f];
    /// <summary>
    /// Applies to all twelve moves of this set, so a move that needs a short press belongs in
    /// another class.
    /// </summary>
    protected override bool HoldsAttack => true;
}
