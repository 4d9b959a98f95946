using System.Globalization;

namespace CornerOffice.Tests.Presentation;

public sealed class SkippedPressesTests : IDisposable
{
    private readonly Stage _stage = new();
    private readonly SkippedPresses _presses = new();

    public void Dispose() => _stage.End();

    /// <summary>
    /// Each line has a rule, what happens at which second, and whether the last press counts. Players need 0.75 seconds to see a page, and
    /// 1.25 to see cards. A pause is 1.5 seconds without a press. <c>press in vain</c> is a press while there is nothing to choose. At
    /// <c>new place</c>, somebody else's choice moves the cursor.
    /// </summary>
    [Theory]
    [InlineData("A press comes before the page was seen", "1 page, 1.6 press", false)]
    [InlineData("A press comes after the page was seen", "1 page, 1.9 press", true)]
    [InlineData("The player has kept pressing since before the page", "0.9 press before, 1 page, 1.9 press", false)]
    [InlineData("A press that came too early asks for a pause", "1 cards, 1.5 press, 2.5 press", false)]
    [InlineData("The player has paused", "1 cards, 1.5 press, 3.1 press", true)]
    [InlineData("A player who moves the cursor has seen the cards", "1 cards, 1.2 move, 1.3 press", true)]
    [InlineData("A move may still be meant for the fight", "0.9 press in vain, 1 cards, 1.2 move, 1.3 press", false)]
    [InlineData("A move does not replace the pause", "1 cards, 1.1 press, 1.2 move, 1.3 press", false)]
    [InlineData("A page accepts any press after 4 seconds", "1 page, 1.5 press, 2.5 press, 3.5 press, 4.5 press, 5.1 press", true)]
    [InlineData("Cards accept no press until the player pauses", "1 cards, 1.5 press, 2.5 press, 3.5 press, 4.5 press, 5.1 press", false)]
    [InlineData("If the player was hammering, any key restarts the pause", "1 cards while hammering, 2 other key, 2.9 press", false)]
    [InlineData("A move that comes before the cursor's new place was seen asks for a pause", "3 new place, 3.5 move, 4.4 press", false)]
    [InlineData("If the player had to wait before the cursor got a new place, a move does not end the wait",
        "2.9 press before, 3 cards, 3.1 new place, 4.36 move, 4.38 press", false)]
    public void APressCountsOnlyIfItWasMeant(string rule, string script, bool counts)
    {
        var now = 0f;
        var isSkipped = false;
        foreach (var line in script.Split(", "))
        {
            var words = line.Split(' ', count: 2);
            var second = float.Parse(words[0], CultureInfo.InvariantCulture);
            _stage.Run(second - now);
            now = second;
            if (words[1] == "press") isSkipped = _presses.SkipsPress(isPressed: true);
            else Play(words[1]);
        }
        Assert.True(counts != isSkipped, rule);
    }

    private void Play(string what)
    {
        switch (what)
        {
            case "page": _presses.Begin(Stake.Page); break;
            case "cards": _presses.Begin(Stake.Choice); break;
            case "cards while hammering": _presses.Begin(Stake.Choice, isHammering: true); break;
            case "new place": _presses.BeginAtNewPlace(Stake.Choice); break;
            case "press before": _presses.NotePress(); break;
            case "press in vain": _presses.NotePressInVain(); break;
            case "move": if (!_presses.SkipsMove()) _presses.EndWithMove(); break;
            case "other key":
                _stage.Hands.Hold(Key.X);
                _stage.Frame();
                _presses.SkipsPress(isPressed: false);
                break;
            default: throw new ArgumentException(what);
        }
    }
}
