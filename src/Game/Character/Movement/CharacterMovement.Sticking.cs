/*
 * Holds no logic of its own: callers add and remove parts, and one added twice counts twice until
 * it is removed twice.
 */
namespace CornerOffice.Character;

/// <content>Parts of the body that stick to walls.</content>
public sealed partial class CharacterMovement
{
    private readonly List<StickBodyPartToWall> _stickingBodyParts = [];

    public int StickingBodyPartCount => _stickingBodyParts.Count;

    public void AddStickyBodyPart(StickBodyPartToWall part) => _stickingBodyParts.Add(part);
    public void RemoveStickyBodyPart(StickBodyPartToWall part) => _stickingBodyParts.Remove(part);
}
