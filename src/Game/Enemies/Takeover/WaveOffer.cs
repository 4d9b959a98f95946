namespace CornerOffice.Enemies;

/// <summary>
/// Shows the description and the price of a wave on its card. The price tag is red while there isn't enough cash for the wave. A click or
/// a tap buys the wave.
/// </summary>
public sealed class WaveOffer : Behaviour, IPointerClickHandler
{
    [Authored] private Text _terms = null!;
    [Authored] private Text _price = null!;
    [Authored] private Image _priceTag = null!;
    [Authored] private Color _affordable;
    [Authored] private Color _tooDear;

    private UpgradeCard _card = null!;

    protected override void OnBegin()
    {
        _card = RequireComponent<UpgradeCard>();
        _terms.Value = _card.CardDescription;
        _price.Value = $"${_card.waveData!.cost}k";
    }

    protected override void OnFrame() => _priceTag.Color = _card.IsWaveAffordable ? _affordable : _tooDear;

    public void OnPointerClick(PointerEvent pointer)
    {
        // The mouse and the touch screen belong to the first player.
        if (PauseMenu.IsPaused || PlayerManager.Main is not { } main) return;
        HostileTakeoverWaveShop.Instance.Select(_card);
        _card.OnClick(main);
    }
}
