namespace CornerOffice.Sound;

/// <summary>Names the music of a room for the developer who builds it.</summary>
public sealed class AssignAudioProfile : Behaviour
{
    [Authored] private RoomAudioProfile? _audioProfile;

    public RoomAudioProfile? AudioProfile => _audioProfile;
}
