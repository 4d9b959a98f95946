/*
 * Opens the stock market on the board with prepared savings, has a company name suggested and
 * submitted, and pictures the form, the moving market and the final list.
 */
namespace CornerOffice.Looks;

/// <summary>The company gets its name, and the market moves.</summary>
internal sealed class StockExchange : ScreenLook
{
    protected override void Play()
    {
        StartGame();
        var save = GameSaveDataController.Current!;
        save.StockMarketUnlocked = true;
        save.OwnedMetaCurrency = 5200;
        // Set before the scene loads, so that the market finds earnings waiting to be animated.
        save.StockExchangeState.CashEarnedToAnimate = 3050;
        SceneController.LoadScene("board");
        Run(1.5f);
        var market = StockExchangeRankingScreen.Instance;
        TouchPads();
        market.OnSuggestNamePressed();
        Run(1);
        CheckedPicture("Going public", market.creationScreenGroup);
        market.OnSubmitPressed();
        Run(3.7f);
        Picture("The market moves");
        Run(4);
        CheckedPicture("Where the company stands", market.stockListGroup);
    }
}
