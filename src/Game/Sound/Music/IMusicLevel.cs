namespace CornerOffice.Sound;

/// <summary>What the music follows: the level tells it how things stand.</summary>
public interface IMusicLevel
{
    bool HasHero { get; }

    /// <summary>The main hero sits at a desk and works.</summary>
    bool IsHeroWorking { get; }

    int EnemiesOnHeroFloor { get; }

    /// <summary>The highest floor that was reached; null to leave the music as it is, as while a story plays.</summary>
    FloorHolder? Floor { get; }

    /// <summary>The picture closes, and another scene follows.</summary>
    bool IsLeavingScene { get; }

    bool IsWon { get; }
}
