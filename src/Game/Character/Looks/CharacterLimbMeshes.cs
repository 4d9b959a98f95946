/*
 * Holds the renderers of the head, arms, fists, legs and feet, so that other code can pick one and
 * pass it to ChangeLimbs. The item is then placed as a child of that limb.
 */
namespace CornerOffice.Character;

/// <summary>The parts of a character's body that can wear an item from a shop.</summary>
public sealed class CharacterLimbMeshes : Behaviour
{
    [Authored] private Renderer _head = null!;
    [Authored] private Renderer _rightArm = null!;
    [Authored] private Renderer _rightFist = null!;
    [Authored] private Renderer _leftArm = null!;
    [Authored] private Renderer _leftFist = null!;
    [Authored] private Renderer _rightLeg = null!;
    [Authored] private Renderer _rightFoot = null!;
    [Authored] private Renderer _leftLeg = null!;
    [Authored] private Renderer _leftFoot = null!;

    public Renderer Head => _head;
    public Renderer RightArm => _rightArm;
    public Renderer RightFist => _rightFist;
    public Renderer LeftArm => _leftArm;
    public Renderer LeftFist => _leftFist;
    public Renderer RightLeg => _rightLeg;
    public Renderer RightFoot => _rightFoot;
    public Renderer LeftLeg => _leftLeg;
    public Renderer LeftFoot => _leftFoot;

    /// <summary>Puts an item from a shop on a limb.</summary>
    public void ChangeLimbs(Renderer targetLimb, GameObject newLimb)
    {
        // The new piece sits at the limb's origin but keeps the rotation of newLimb. Earlier
        // pieces stay, so a second call on the same limb adds to the first. As a child of the
        // limb, it lets UpgradedLimbs find the Hero among its parents.
        var piece = Instantiate(newLimb, targetLimb.Transform).Transform;
        (piece.LocalPosition, piece.LocalRotation) = (Vector3.Zero, newLimb.Transform.LocalRotation);
    }
}
