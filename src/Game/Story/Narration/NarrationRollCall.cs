namespace CornerOffice.Story;

/// <summary>
/// The countdown of a slide that only some players may answer, such as the winner of a fight between friends. Once they have all left, the
/// others may answer, too.
/// </summary>
public sealed class NarrationRollCall : RollCall
{
    private NarrationScreenProceduralSlide _slide = null!;

    protected override int Choices => 0;
    protected override string QuestionKey => "Narration Roll Call";

    protected override void OnCreate()
    {
        base.OnCreate();
        _slide = RequireComponentInParent<NarrationScreenProceduralSlide>();
    }

    protected override bool IsWaitedFor(Player player) => _slide.choicesParent.GameObject.ActiveSelf && !player.UIController.Disabled
        && PlayerManager.AllPlayers.Exists(static one => one.UIController.Disabled);

    protected override void ChooseFor(Player player)
    {
        if (PlayerManager.AllPlayers.Exists(static one => one is { IsAway: false, UIController.Disabled: false })) return;
        foreach (var one in PlayerManager.AllPlayers) one.UIController.SetDisabled(false);
        _slide.LetPlayersAnswer();
    }
}
