namespace CornerOffice.Looks;

/// <summary>
/// Shows the performance review: one player after a victory, and four after a defeat. The four gave up their previous run, so the review
/// also shows that run's cash.
/// </summary>
internal sealed class Review : ScreenLook
{
    protected override void Play()
    {
        StartGame();
        if (Players > 1) LeaveRun();
        var run = Players == 1 ? PlayedRun.Won() : PlayedRun.UpTo(9);
        run.AddCashEarned(130);
        run.SetArchetypeUnlocked(3, ScriptableEnum.GetValue<OfficeArchitype>(Players == 1 ? "Task Dodger" : "The Temp"));
        SceneController.LoadScene("review");
        Run(2.75f);
        Picture("Cash flies into the bar");
        Stage.RunUntil(() => UnlockScreen.Instance.IsActive, 5);
        Run(2.2f);
        CheckedPicture("A career was earned on the way", UnlockScreen.Instance);
        UnlockScreen.Instance.OnContinuePressed();
        Run(1);
        TPRStatsScreen.Instance.OnSkipPressed();
        Run(3.5f);
        CheckedPicture("Skipped to its end", TPRStatsScreen.Instance);
    }

    private static void LeaveRun()
    {
        PlayedRun.UpTo(5).AwaitsReview = true;
        PlayerManager.ClearPlayersAfterRun(keepArchetypes: false);
    }
}
