namespace CornerOffice.Tower;

/// <summary>Beside a chair: tells when its seat is taken and left.</summary>
public sealed class OfficeChairTrigger : Behaviour
{
    /// <summary>Somebody sat down on a chair of the wave shop (true), or got up from it (false).</summary>
    [PerRun] public static Action<bool>? OnWaveShopSeatChanged;

    [Authored] private bool _openWaveShop;

    public void Enter(CharacterMovement character)
    {
        Log.Info($"Enter {_openWaveShop}");
        if (_openWaveShop) OnWaveShopSeatChanged?.Invoke(true);
    }

    public void Exit(CharacterMovement character)
    {
        if (_openWaveShop) OnWaveShopSeatChanged?.Invoke(false);
    }
}
