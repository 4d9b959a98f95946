namespace CornerOffice.Sounds;

/// <summary>Lists all sounds and music that this program can make.</summary>
internal static class Studio
{
    /// <summary>The recipes of the sounds, with the folder in which each group is stored.</summary>
    public static readonly (string folder, Family[] families)[] Recipes =
    [
        ("blows", Blows.All),
        ("bodies", Bodies.All),
        ("doors", Doors.All),
        ("handheld", Handheld.All),
        ("interface", Interface.All),
        ("machines", Machines.All),
        ("places", Places.All),
        ("things", Things.All),
        ("voices", Voices.All),
        ("weapons", Weapons.All),
    ];

    /// <summary>A finished piece of music, mixed from some stems of a song. <c>Loudness</c> is in LUFS.</summary>
    public sealed record Track(string Name, Lazy<Song> Song, float Loudness, params (string stem, float strength)[] Parts)
    {
        /// <summary>The quality of the <c>.ogg</c> file, from 0 to 10.</summary>
        public int Quality { get; init; } = 4;

        public float[][] Make() => Song.Value.Mix(Loudness, Parts);
    }

    private static readonly Lazy<Song> _office = new(OfficeSong.WriteLong);
    private static readonly Lazy<Song> _quietOffice = new(OfficeSong.WriteShort);
    private static readonly Lazy<Song> _fight = new(FightSong.WriteLong);
    private static readonly Lazy<Song> _quietFight = new(FightSong.WriteShort);
    private static readonly Lazy<Song> _elevator = new(ElevatorSong.Write);
    private static readonly Lazy<Song> _basement = new(BasementSong.Write);
    private static readonly Lazy<Song> _hold = new(HoldSong.Write);
    private static readonly Lazy<Song> _works = new(WorksSong.Write);
    private static readonly Lazy<Song> _victory = new(VictorySong.Write);

    /// <summary>
    /// The pieces of music. The variants of a song have the same number of bars, or half as many, so that the game can switch between
    /// them at any moment.
    /// </summary>
    public static readonly Track[] Tracks =
    [
        new("Office", _office, -17, ("bass", 1), ("drums", 1), ("keys", 1), ("lead", 1), ("pluck", 0.6f)),
        new("Office Menu", _quietOffice, -22, ("bass", 0.5f), ("keys", 1), ("lead", 0.25f)),
        new("Office High", _office, -16, ("bass", 0.8f), ("deep", 1), ("drums", 0.7f), ("fight", 1), ("brass", 1), ("lead", 0.7f),
            ("pluck", 0.8f)),
        new("Office High Menu", _quietOffice, -22, ("deep", 0.5f), ("keys", 1), ("pluck", 0.3f)),
        new("Fight", _fight, -16, ("bass", 1), ("drums", 1), ("runs", 1), ("brass", 1), ("pad", 1)),
        new("Fight Menu", _quietFight, -22, ("bass", 0.25f), ("runs", 0.35f), ("pad", 1)),
        new("Fight High", _fight, -15, ("bass", 1), ("drums", 1), ("wild", 1), ("runs", 0.8f), ("brass", 1), ("lead", 1), ("pad", 0.6f)),
        new("Fight High Menu", _quietFight, -22, ("bass", 0.3f), ("pad", 1), ("lead", 0.2f)),
        new("Elevator", _elevator, -21, ("guitar", 1), ("bass", 1), ("flute", 1), ("drums", 1)),
        new("Basement", _basement, -19, ("bass", 1), ("keys", 1), ("pluck", 1), ("drums", 1)),
        new("Basement Menu", _basement, -23, ("bass", 0.4f), ("keys", 1)),
        new("Please Hold", _hold, -18, ("bass", 1), ("keys", 1), ("lead", 1), ("drums", 1)),
        new("Please Hold Menu", _hold, -23, ("bass", 0.4f), ("keys", 1)),
        new("Works", _works, -17, ("bass", 1), ("brass", 1), ("lead", 1), ("drums", 1)),
        new("Works Menu", _works, -23, ("bass", 0.5f), ("brass", 0.4f)),
        new("Victory", _victory, -16, ("brass", 1), ("keys", 0.5f), ("bass", 1), ("drums", 1), ("bells", 1)),
        new("Victory Menu", _victory, -22, ("keys", 1), ("bass", 0.4f)),
        new("Office Sting", new(Stings.Office), -17, ("all", 1)),
        new("Fight Sting", new(Stings.Fight), -16, ("all", 1)),
        Whole("Hot Desk", HotDeskSong.Write, -17),
        Whole("Deadline", DeadlineSong.Write, -17),
        Whole("Machine Room", MachineRoomSong.Write, -17),
        Whole("Heist", HeistSong.Write, -18),
        Whole("Car Park", CarParkSong.Write, -17),
        Whole("Stocktaking", StocktakingSong.Write, -18),
        Whole("Leaving Do", LeavingDoSong.Write, -18),
        Whole("Synergy", SynergySong.Write, -17),
        Whole("Ledger", LedgerSong.Write, -17),
        Whole("Canteen", CanteenSong.Write, -17),
        Whole("Workout", WorkoutSong.Write, -16),
        Whole("Mandatory Fun", MandatoryFunSong.Write, -16),
        Whole("Boardroom", BoardroomSong.Write, -18),
        Whole("Boiler Room", BoilerRoomSong.Write, -15),
        Whole("Billable Hours", BillableHoursSong.Write, -15),
        Whole("Lanyard March", LanyardMarchSong.Write, -15),
        Whole("Deep Roots", DeepRootsSong.Write, -15),
        Whole("The View", TheViewSong.Write, -19),
        Whole("Curtain Call", CurtainCallSong.Write, -17),
        Whole("Sunday Night", SundayNightSong.Write, -18),
    ];

    /// <summary>Returns a piece that has only one mix, and is stored in a small file.</summary>
    private static Track Whole(string name, Func<Song> write, float loudness) =>
        new(name, new(write), loudness, ("all", 1)) { Quality = 1 };
}
