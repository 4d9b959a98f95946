namespace CornerOffice.Presentation;

/// <summary>What the title and the pause menu do alike. All of it runs in real time.</summary>
public static class MenuSteps
{
    /// <summary>
    /// Puts one panel in another's place. The new one can be used as soon as its first button is there: no click on what is to be
    /// seen is lost.
    /// </summary>
    public static IEnumerator SwapPanels(CanvasGroup from, IReadOnlyList<WorldSpaceSpringReveal> fromButtons, CanvasGroup to,
        IReadOnlyList<WorldSpaceSpringReveal> toButtons, float secondsPerButton, float fadeSeconds, Action placeCursors)
    {
        from.SetUsable(false);
        foreach (var button in fromButtons) button.SetVisible(false);
        yield return MiscUtils.Fade(from, 0, fadeSeconds);
        yield return ShowPanel(to, toButtons, secondsPerButton, placeCursors);
    }

    /// <summary>Shows a panel's buttons one after the other, or several in a frame that took long.</summary>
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

    /// <summary>The menu cannot be used meanwhile, and again after a no.</summary>
    public static void Ask(string question, CanvasGroup menu, Action yesAction)
    {
        menu.SetUsable(false);
        AreYouSurePanel.Instance.SetShowing(question, yesAction, noAction: () => menu.SetUsable(true));
    }

    /// <summary>Without a panel to ask on, nothing is deleted.</summary>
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
