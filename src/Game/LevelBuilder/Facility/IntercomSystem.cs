namespace CornerOffice.LevelBuilder;

/// <summary>The loudspeakers of the facility. They announce each room with its number, and repeat their warnings at later waves.</summary>
public sealed class IntercomSystem : SingletonBehaviour<IntercomSystem>
{
    private const float SecondsBetweenWarnings = 12;

    [Authored] private List<EffectSoundBank> _enterRoomAnouncements = [];

    /// <summary>The spoken numbers, by <see cref="LevelGeneratorXZ.RoomIndex"/>, which is 1 in the first room.</summary>
    [Authored] private List<EffectSoundBank> _numberSoundbanks = [];

    /// <summary>What is said at the second warning in a room.</summary>
    [Authored] private List<EffectSoundBank> _followupRoomAnouncements = [];

    /// <summary>What is said at all later warnings in a room.</summary>
    [Authored] private List<EffectSoundBank> _remainInRoomAnouncements = [];

    private readonly List<IntercomWarningLight> _lights = [];
    private int _currentRoomIndex = -1;
    private int _wavesInThisRoom = -1;
    private float _lastAnnouncementTime = -100;

    public void RegisterWarningLight(IntercomWarningLight light) => _lights.Add(light);

    public static void RemoveWarningLight(IntercomWarningLight light)
    {
        if (HasInstance) Instance._lights.Remove(light);
    }

    public void WarnAboutNewWave()
    {
        var room = LevelGeneratorXZ.Instance.RoomIndex;
        if (room > _currentRoomIndex) AnnounceRoom(room);
        else if (Time.Now - _lastAnnouncementTime > SecondsBetweenWarnings)
            Say(_wavesInThisRoom++ == 0 ? _followupRoomAnouncements : _remainInRoomAnouncements);
        foreach (var light in _lights) light.Pulse();
    }

    private void AnnounceRoom(int room)
    {
        (_currentRoomIndex, _wavesInThisRoom) = (room, 0);
        if (room < _numberSoundbanks.Count)
        {
            StartRoutine(FollowUp(Say(_enterRoomAnouncements), _numberSoundbanks[room]));
            return;
        }
        Log.Error("Too many rooms for intercom", this);
        Say(_followupRoomAnouncements);
    }

    private EffectSoundInstance? Say(List<EffectSoundBank> lines)
    {
        _lastAnnouncementTime = Time.Now;
        return lines.ChooseRandom().Play();
    }

    private static IEnumerator FollowUp(EffectSoundInstance? line, EffectSoundBank number)
    {
        yield return Wait.EndOfFrame;
        if (line != null && line.Clip is { } clip) yield return Wait.RealSeconds(clip.Length);
        number.Play();
    }
}
