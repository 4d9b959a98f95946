namespace CornerOffice.Tower;

/// <summary>Keeps the wave shop open while somebody sits on this chair.</summary>
public sealed class OfficeChairTrigger : Behaviour
{
    [Authored] private bool _openWaveShop;

    private bool HasShop => _openWaveShop && HostileTakeoverWaveShop.HasInstance;

    public void Enter(CharacterMovement character)
    {
        Log.Info($"Enter {_openWaveShop}");
        if (HasShop) HostileTakeoverWaveShop.Instance.DisplayShop();
    }

    public void Exit(CharacterMovement character)
    {
        if (HasShop) HostileTakeoverWaveShop.Instance.CloseShop();
    }
}
