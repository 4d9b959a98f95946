namespace CornerOffice.Sound;

/// <summary>What the music follows: the level tells it how things stand.</summary>
public interface IMusicLevel
{
    bool HasHero { get; }

    /// <summary>The main hero sits at a desk and works.</summary>
    bool IsHeroWorking { get; }

    int EnemiesOnHeroFloor { get; }

    /// <summary>The music of the highest floor that was reached; null to leave it as it is, as while a story plays.</summary>
    RoomAudioProfile? FloorProfile { get; }

    /// <summary>The picture closes, and another scene follows.</summary>
    bool IsLeavingScene { get; }

    bool IsWon { get; }
}
