namespace CornerOffice.Looks;

/// <summary>
/// Shows the lessons and the interview: for one player with the keyboard in English, and with a second player on a pad in Chinese.
/// </summary>
internal sealed class FirstDay : Look
{
    public override int Takes => 2;
    public override int Columns => 4;

    protected override void Play()
    {
        Texts.Language = Stage.SystemLanguage = Texts.Languages[Take];
        Scenes.Load("persistent");
        Run(0.1f);
        var pad = Take == 1 ? Hands.Attach() : null;
        if (pad != null) PlayerManager.Instance.AddPlayer(pad, autoSpawnVontel: false);
        // Markup in a typed name must be shown as plain letters.
        GameSaveDataController.GetLevelData(LevelInfo.NormalTower)!.SetFriendsName(Take == 0 ? "<b>Pia" : "小贝");
        SceneController.LoadScene("first-day");
        Run(2.2f);
        Picture("The friend");
        PictureAt(-3.2f, "Jump");
        PictureAt(4.5f, "Hit");
        PictureAt(12.6f, "The elevator");
        Hands.Tap(Key.E);
        if (pad != null) Hands.Tap(pad, GamepadControl.North);
        Stage.RunUntil(() => StoryMomentController.PlayingSequence, 3);
        Run(3);
        Picture("The rule");
        Stage.RunUntil(() => TowerRun.Hero().TalkingHead!.IsTalking, 6);
        Run(0.6f);
        Picture("A query");
        Stage.RunUntil(() => !StoryMomentController.PlayingSequence, 6);
        Hold(Key.D, 0.2f);
        Run(0.5f);
        Picture("The first question");
        TowerRun.Fell(Scenes.FindAll<Unit>().First(unit => unit.Faction == FactionType.Enemy));
        Run(1.4f);
        Picture("Hired");
    }

    private void PictureAt(float x, string caption)
    {
        TowerRun.PutAll(new(x, 0), Vector3.Right * 0.7f);
        Run(1);
        Picture(caption);
    }
}
