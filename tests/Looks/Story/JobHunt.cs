namespace CornerOffice.Looks;

/// <summary>Shows every page of the job site. To reach them all, the player refuses the offer three times.</summary>
internal sealed class JobHunt : ScreenLook
{
    protected override void Play()
    {
        StartGame("job-hunt");
        TouchPads();
        CheckedPicture("Loading");
        Run(2);
        foreach (var page in (string[])["Not found", "Instead"])
        {
            CheckedPicture(page);
            Press(Key.Space);
        }
        CheckedPicture("The offer");
        for (var refusal = 1; refusal <= 3; refusal++)
        {
            Press(Key.D);
            Press(Key.Space);
            CheckedPicture($"Refusal {refusal}");
            Press(Key.Space);
        }

        // The page must show this name as it was typed, and not read it as markup.
        Hands.Type("<b>Wwww");

        // Once the player uses a pad, the page shows how to get a suggestion for the name.
        if (Players == 1) Hands.Tap(Hands.Attach(), GamepadControl.DPadUp);
        Run(0.6f);
        CheckedPicture("The friend");
        if (Players > 1) return;
        new Thumbs(Stage).WakeControls();
        Run(0.6f);
        CheckedPicture("By finger");
    }

    private void Press(Key key)
    {
        Hands.Tap(key);
        Run(0.6f);
    }
}
