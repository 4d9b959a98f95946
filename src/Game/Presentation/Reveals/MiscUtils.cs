using System.Text.RegularExpressions;

namespace CornerOffice.Presentation;

/// <summary>The usual fade of panels, and small helpers for menus.</summary>
public static class MiscUtils
{
    private const float UsualFadeSeconds = 0.3f;

    /// <summary>Returns a routine that fades a group in real time. A negative duration means the usual one.</summary>
    public static IEnumerator Fade(CanvasGroup cg, float alpha, float duration = -1, Action? postFadeAction = null,
        AnimationCurve? curveToUse = null)
    {
        var startTime = Time.RealNow;
        var startAlpha = cg.Alpha;
        if (duration < 0) duration = UsualFadeSeconds;
        while (startAlpha != alpha && Time.RealNow - startTime < duration)
        {
            var progress = (Time.RealNow - startTime) / duration;
            cg.Alpha = Mathf.Lerp(startAlpha, alpha, curveToUse?.Evaluate(progress) ?? progress);
            yield return null;
            if (cg == null) yield break;
        }
        cg.Alpha = alpha;
        postFadeAction?.Invoke();
    }

    /// <summary>Sets whether cursors and the pointer can use the group's controls.</summary>
    public static void SetUsable(this CanvasGroup group, bool usable) => group.Interactable = group.BlocksPointer = usable;

    /// <summary>Shows a group and enables its controls, or hides and disables it. This happens at once.</summary>
    public static void SetShown(this CanvasGroup group, bool shown)
    {
        group.Alpha = shown ? 1 : 0;
        group.SetUsable(shown);
    }

    /// <summary>Returns the middle of a rectangle in the space of another one.</summary>
    public static Vector2 GetRelativePosition(RectTransform rect, RectTransform newParentRect) =>
        newParentRect.InverseTransformPoint(rect.TransformPoint(rect.Rect.Center));

    /// <summary>Returns whether two modes are the same. Nothing in the game calls this.</summary>
    public static bool Equals(DisplayMode res, DisplayMode otherRes) => res == otherRes;

    /// <summary>
    /// Returns the direct child of <paramref name="beforeTrans"/> that is or contains <paramref name="trans"/>, or null if there is none
    /// within <paramref name="maxDepth"/> levels.
    /// </summary>
    public static Transform? GetParentBeforeTransform(Transform trans, Transform beforeTrans, int maxDepth = 10)
    {
        for (var at = trans; at != null && maxDepth > 0; at = at.Parent, maxDepth--)
            if (at.Parent == beforeTrans) return at;
        return null;
    }

    /// <summary>Returns the words of a name with spaces between them. "PVPArenaMode" becomes "PVP Arena Mode".</summary>
    public static string SplitCamelCase(string str) =>
        Regex.Replace(Regex.Replace(str, @"(\P{Ll})(\P{Ll}\p{Ll})", "$1 $2"), @"(\p{Ll})(\P{Ll})", "$1 $2");
}
