namespace CornerOffice;

/// <summary>The numbers of the layers that the code refers to. <c>assets/data/layers.yaml</c> says which layers collide.</summary>
public static class LayerNumbers
{
    public const int Default = 0;
    public const int Ground = 8;
    public const int Player = 9;
    public const int Enemy = 10;
    public const int PlayerProjectile = 11;
    public const int EnemyProjectile = 12;
    public const int Effects = 13;
    public const int Ladder = 14;
    public const int OneWayPlatform = 15;

    /// <summary>
    /// The layer of feet. One-way platforms stop feet from any side, but the layers Player and Enemy only from above.
    /// <c>FeetVersusOneWayPlatforms</c> lets characters jump up and drop through.
    /// </summary>
    public const int CollideWithOneWayPlatform = 16;

    public const int Rooms = 17;
    public const int Door = 18;
    public const int Collectible = 19;
    public const int Dodging = 21;
    public const int Barrier = 27;
}

/// <summary>The layers of <see cref="LayerNumbers"/> as bit masks, for queries.</summary>
public static class LayerMasks
{
    public const int Default = 1 << LayerNumbers.Default;
    public const int Ground = 1 << LayerNumbers.Ground;
    public const int Player = 1 << LayerNumbers.Player;
    public const int Enemy = 1 << LayerNumbers.Enemy;
    public const int Effects = 1 << LayerNumbers.Effects;
    public const int Ladder = 1 << LayerNumbers.Ladder;
    public const int OneWayPlatform = 1 << LayerNumbers.OneWayPlatform;
    public const int PlayerProjectile = 1 << LayerNumbers.PlayerProjectile;
    public const int EnemyProjectile = 1 << LayerNumbers.EnemyProjectile;
    public const int Rooms = 1 << LayerNumbers.Rooms;
    public const int Door = 1 << LayerNumbers.Door;
    public const int Collectible = 1 << LayerNumbers.Collectible;
    public const int Barrier = 1 << LayerNumbers.Barrier;

    /// <summary>The layers of the building and of its furniture, which block characters.</summary>
    public const int Solid = Default | Ground;

    /// <summary>The layers that count as ground under a character's feet.</summary>
    public const int Footing = Ground | OneWayPlatform;

    public const int Characters = Player | Enemy;
}
