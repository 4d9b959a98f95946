namespace CornerOffice.Sound;

/// <summary>Shows a developer which music a room has.</summary>
public sealed class AssignAudioProfile : Behaviour
{
    [Authored] private RoomAudioProfile? _audioProfile;

    public RoomAudioProfile? AudioProfile => _audioProfile;
}
