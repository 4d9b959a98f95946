using static CornerOffice.Sound.SoundInstance;

namespace CornerOffice.Sound;

/// <summary>
/// The place of a sound: a position, or an object that moves. With the <c>default</c> value, the sound is heard the same everywhere.
/// </summary>
public readonly record struct SoundPlace(PositionMode Mode, Vector3 Position, Transform? Followed)
{
    public static implicit operator SoundPlace(Vector3 position) => new(PositionMode.FixedPosition, position, Followed: null);
    public static implicit operator SoundPlace(Transform followed) => new(PositionMode.FollowingTransform, followed.Position, followed);
}
