using static CornerOffice.Sound.SoundInstance;

namespace CornerOffice.Sound;

/// <summary>Where a sound comes from: a point, or an object that moves. By default it is heard the same everywhere.</summary>
public readonly record struct SoundPlace(PositionMode Mode, Vector3 Position, Transform? Followed)
{
    public static implicit operator SoundPlace(Vector3 position) => new(PositionMode.FixedPosition, position, Followed: null);
    public static implicit operator SoundPlace(Transform followed) => new(PositionMode.FollowingTransform, followed.Position, followed);
}
