namespace CornerOffice.Sound;

/// <summary>Where a sound comes from: a point, or an object that moves. Without either it is heard the same everywhere.</summary>
public readonly record struct SoundPlace(Vector3? Position, Transform? Followed)
{
    public bool IsEverywhere => Position is null;
    public bool IsFollowing => Followed is not null;

    public static implicit operator SoundPlace(Vector3 position) => new(position, null);
    public static implicit operator SoundPlace(Transform followed) => new(followed.Position, followed);
}
