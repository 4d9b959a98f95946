namespace CornerOffice.Sound;

/// <summary>Stores which music a room has, for an authoring tool. The game has no such tool, so this has no effect.</summary>
public sealed class AssignAudioProfile : Behaviour
{
    [Authored] private RoomAudioProfile? _audioProfile;

    public RoomAudioProfile? AudioProfile => _audioProfile;
}
