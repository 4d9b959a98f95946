namespace CornerOffice.Looks;

/// <summary>
/// Shows a story sequence and those that follow it, in English and in Chinese, with a picture of every spoken line and every slide of a
/// narration.
/// </summary>
/// <param name="answers">The indexes of the choices that are taken, in order.</param>
internal abstract class StoryLook(string sequence, int players = 1, params int[] answers) : Look
{
    private const float StepSeconds = 0.1f;
    private const float SettleSeconds = 0.6f;

    /// <summary>If nobody speaks for this many seconds, a picture is taken, too.</summary>
    private const float SilenceSeconds = 1.7f;

    public override int Takes => 2;
    public override int Columns => 4;

    protected override void Play()
    {
        Texts.Language = Stage.SystemLanguage = Texts.Languages[Take];
        StoryRun.Begin(sequence, Run, players);
        var line = "";
        var answered = 0;
        var lastPicture = Time.RealNow;
        while (StoryMomentController.PlayingSequence || StoryRun.Bubbles.Any())
        {
            Run(StepSeconds);
            var said = StoryRun.Bubbles.MaxBy(static bubble => bubble.time)?.text.Text;
            if (said is not null && said != line) ShowSettled(line = said);
            else if (StoryRun.Choices.Length > 0)
            {
                ShowSettled("A choice");
                StoryRun.Choose(answers[answered++]);
            }
            else if (LevelManager.FriendlyFire)
            {
                ShowSettled("The brawl");
                StoryRun.SettleBrawl();
            }
            else if (said is not null) lastPicture = Time.RealNow;
            else if (Time.RealNow - lastPicture > SilenceSeconds) Show(StoryRun.Playing ?? "");
        }
        Show("Afterwards");

        void ShowSettled(string caption)
        {
            Run(SettleSeconds);
            Show(caption.ReplaceLineEndings(" "));
        }

        void Show(string caption)
        {
            Picture(caption);
            lastPicture = Time.RealNow;
        }
    }
}

internal sealed class StoryVacancy() : StoryLook("Vacancy");
internal sealed class StoryBranches() : StoryLook("Branches");
internal sealed class StoryPicket() : StoryLook("Picket", players: 2, answers: 0);
internal sealed class StorySignIn() : StoryLook("Sign In");
internal sealed class StoryTwoMinutes() : StoryLook("Two Minutes", players: 2);
internal sealed class StoryBookClub() : StoryLook("Book Club");
internal sealed class StoryTrustFall() : StoryLook("Trust Fall");
internal sealed class StorySigned() : StoryLook("The Board", players: 1, answers: 0);
internal sealed class StoryRefused() : StoryLook("The Request", players: 4, 1, 1);
internal sealed class StoryEnding() : StoryLook("The View", players: 1, 1, 0, 0);
internal sealed class StoryAfterTheEnding() : StoryLook(StoryRun.AfterTheEnding, players: 2, answers: 0);
