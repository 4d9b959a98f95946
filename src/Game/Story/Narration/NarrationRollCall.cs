namespace CornerOffice.Story;

/// <summary>
/// The countdown of a slide that only some players may answer, such as the winner of a fight between friends. It asks the one of them who
/// pressed something last. In the end, the others may answer, too.
/// </summary>
public sealed class NarrationRollCall : RollCall
{
    private NarrationScreenProceduralSlide _slide = null!;

    protected override string QuestionKey => "Narration Roll Call";

    protected override void OnCreate()
    {
        base.OnCreate();
        _slide = RequireComponentInParent<NarrationScreenProceduralSlide>();
    }

    protected override bool HasToChoose(Player player) => _slide.choicesParent.GameObject.ActiveSelf
        && PlayerManager.AllPlayers.Exists(static one => one.UIController.Disabled)
        && player == PlayerManager.AllPlayers.FindAll(static one => !one.UIController.Disabled)
            .MaxBy(static one => one.Input.LastPressAt);

    protected override void ChooseFor(Player player)
    {
        foreach (var one in PlayerManager.AllPlayers) one.UIController.SetDisabled(false);
        _slide.LetPlayersAnswer();
    }
}
