namespace CornerOffice.Presentation;

/// <summary>What the title and the pause menu do alike. All of it runs in real time.</summary>
public static class MenuSteps
{
    /// <summary>Shows or hides one after the other.</summary>
    public static IEnumerator SetEachVisible(IReadOnlyList<WorldSpaceSpringReveal> reveals, bool visible, float secondsEach,
        bool force = false)
    {
        for (var i = 0; i < reveals.Count; i++)
        {
            reveals[i].SetVisible(visible, force);
            yield return Wait.RealSeconds(secondsEach);
        }
    }

    public static void HideQuietly(IEnumerable<WorldSpaceSpringReveal> reveals)
    {
        foreach (var reveal in reveals) reveal.SetVisible(false, forceVisibility: true, quiet: true);
    }

    /// <summary>Takes all cursors away, and the thumb that points at them.</summary>
    public static void DropCursors()
    {
        PlayerUIController.DeleteAllPlayerCursors();
        if (HUDThumbyManager.HasInstance) HUDThumbyManager.Instance.SetThumbyVisible(shouldSetVisible: false);
    }

    /// <summary>A routine that fades a menu, wipes the screen to black and loads a scene.</summary>
    public static IEnumerator LeaveFor(SceneReference? scene, CanvasGroup menu)
    {
        menu.SetUsable(false);
        yield return MiscUtils.Fade(menu, 0);
        ScreenTransitionOverlay.Instance.Leave(ETransitionType.WipeFromLeft, followTransform: null, () => SceneController.LoadScene(scene));
    }

    /// <summary>Asks a shared question; the menu cannot be used meanwhile, and again after a no.</summary>
    public static void Ask(string questionKey, CanvasGroup menu, Action yesAction)
    {
        menu.SetUsable(false);
        AreYouSurePanel.Instance.SetShowing(LocalisationManager.LocaliseKey(questionKey), yesAction, noAction: () => menu.SetUsable(true));
    }

    /// <summary>Without a panel to ask on, nothing is deleted.</summary>
    public static void AskToDeleteProgress(CanvasGroup menu, Action<SceneReference?> moveToScene)
    {
        if (!AreYouSurePanel.HasInstance) return;
        Ask("UI_Label_Pause_DeleteQuestion", menu, () =>
        {
            UnlockManager.DeleteAllProgress();
            HideUI.SetUIState(EUIState.AllShowing);
            moveToScene(GameSettings.SceneLoadSettings.TitleScene);
        });
    }
}
