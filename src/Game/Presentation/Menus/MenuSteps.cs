namespace CornerOffice.Presentation;

/// <summary>Steps that the title menu and the pause menu share. All of them run in real time.</summary>
public static class MenuSteps
{
    /// <summary>
    /// Replaces one panel with another. The new panel can be used as soon as its first button is visible, so that no click on a visible
    /// button is lost.
    /// </summary>
    public static IEnumerator SwapPanels(CanvasGroup from, IReadOnlyList<WorldSpaceSpringReveal> fromButtons, CanvasGroup to,
        IReadOnlyList<WorldSpaceSpringReveal> toButtons, float secondsPerButton, float fadeSeconds, Action placeCursors)
    {
        from.SetUsable(false);
        foreach (var button in fromButtons) button.SetVisible(false);
        yield return MiscUtils.Fade(from, 0, fadeSeconds);
        yield return ShowPanel(to, toButtons, secondsPerButton, placeCursors);
    }

    /// <summary>Shows the buttons of a panel one after the other, or several at once after a long frame.</summary>
    public static IEnumerator ShowPanel(CanvasGroup panel, IReadOnlyList<WorldSpaceSpringReveal> buttons, float secondsPerButton,
        Action placeCursors)
    {
        panel.SetShown(true);
        var start = Time.RealNow;
        for (var i = 0; i < buttons.Count; i++)
        {
            while (Time.RealNow < start + i * secondsPerButton) yield return null;
            buttons[i].SetVisible(true, forceVisibility: true);
            if (i == 0) placeCursors();
        }
    }

    public static void HideQuietly(IEnumerable<WorldSpaceSpringReveal> reveals)
    {
        foreach (var reveal in reveals) reveal.SetVisible(false, forceVisibility: true, quiet: true);
    }

    /// <summary>Removes all cursors from a menu, and the hand that points at the selected item.</summary>
    public static void DropCursors(Component menu)
    {
        PlayerUIController.DeleteAllPlayerCursors(menu);
        if (HUDThumbyManager.HasInstance) HUDThumbyManager.Instance.SetThumbyVisible(shouldSetVisible: false);
    }

    /// <summary>Returns a routine that fades a menu out, wipes the screen to black and loads a scene.</summary>
    public static IEnumerator LeaveFor(SceneReference? scene, CanvasGroup menu)
    {
        menu.SetUsable(false);
        yield return MiscUtils.Fade(menu, 0);
        ScreenTransitionOverlay.Instance.Leave(ETransitionType.WipeFromLeft, followTransform: null, () => SceneController.LoadScene(scene));
    }

    /// <summary>Asks a question. The menu is disabled until a player answers no.</summary>
    public static void Ask(string question, CanvasGroup menu, Action yesAction)
    {
        menu.SetUsable(false);
        AreYouSurePanel.Instance.SetShowing(question, yesAction, noAction: () => menu.SetUsable(true));
    }

    /// <summary>Asks whether all progress should be deleted. If the scene has no panel for questions, nothing is deleted.</summary>
    public static void AskToDeleteProgress(CanvasGroup menu, Action<SceneReference?> moveToScene)
    {
        if (!AreYouSurePanel.HasInstance) return;
        Ask(LocalisationManager.LocaliseKey("UI_Label_Pause_DeleteQuestion"), menu, () =>
        {
            UnlockManager.DeleteAllProgress();
            HideUI.SetUIState(EUIState.AllShowing);
            moveToScene(GameSettings.SceneLoadSettings.TitleScene);
        });
    }
}
