namespace CornerOffice.Playtest;

/// <summary>
/// Pulls the pads out, one at a time, and plugs each in again. Throws an exception if the game doesn't give the pad back to its player.
/// </summary>
internal sealed class LooseCable(Hands hands)
{
    private const float SecondsIn = 20;
    private const float SecondsOut = 5;

    private float _nextTime = Time.RealNow + SecondsIn;
    private Player? _loser;

    public void Wiggle()
    {
        if (Time.RealNow < _nextTime) return;
        if (_loser is null) PullOut();
        else PlugIn(_loser);
    }

    private void PullOut()
    {
        _nextTime = Time.RealNow + SecondsOut;
        if (Gamepad.Attached is not [var pad, ..]) return;
        _loser = PlayerManager.AllPlayers.Find(player => player.Input.ControlSet.PadInUse == pad);
        if (_loser is not null) hands.Detach(pad);
    }

    private void PlugIn(Player loser)
    {
        _nextTime = Time.RealNow + SecondsIn;
        _loser = null;
        hands.Attach();
        if (loser != null && loser.Input.AssignedDevice is null)
            throw new InvalidOperationException($"{loser.Name} did not get a pad back");
    }
}
