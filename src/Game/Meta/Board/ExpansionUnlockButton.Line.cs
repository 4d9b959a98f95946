namespace CornerOffice.Meta;

/// <content>The line from an expansion to the one that it requires, which is below it or beside it.</content>
public sealed partial class ExpansionUnlockButton
{
    private const float LineBelowOwnMiddle = 80;
    private const float LineAboveRequiredMiddle = 95;
    private const float LineBesideMiddle = 106;

    /// <summary>
    /// If the required expansion is at most this far to the left or right, the line ends above the middle of that expansion's button.
    /// Otherwise, the line ends nearer to this button, by <see cref="SlantedEndShift"/>.
    /// </summary>
    private const float StraightWithin = 10;
    private const float SlantedEndShift = 30;
    private const float SecondsBeforeNewLine = 3;
    private const float LineSpeed = 1200;

    private static readonly Color _unownedLineColor = new(0.8f, 0.8f, 0.8f);

    /// <summary>A vertical image with its pivot at the lower end. <see cref="SetupLine"/> places, rotates and stretches it.</summary>
    [Authored] private Image _line = null!;

    private bool _hasSetupLine;

    public void SetLineVisible(bool isVisible) => _line.GameObject.SetActive(isVisible);

    private void SetupLine()
    {
        if (_hasSetupLine) return;
        _hasSetupLine = true;
        var required = _expansionScreenController.FindExpansionButton(expansionUnlock.requiredExpansion);
        if (required == null || VictoriesMissing > 0) return;

        var (start, end) = FindEnds(required.Transform.LocalPosition - Transform.LocalPosition);
        Log.Info($"{Name} Try draw line to {required.Name}");
        _line.RectTransform.AnchoredPosition = end;
        _line.Transform.LocalRotation = Quaternion.Euler(0, 0, float.RadiansToDegrees(MathF.Atan2(end.X - start.X, start.Y - end.Y)));

        var length = Vector2.Distance(start, end);
        var isNew = Progress.LastTimesCompletedDisplayed < expansionUnlock.requiredNumberOfCompletions;
        if (isNew) StartRoutine(DrawLine(length));
        else _line.RectTransform.Height = length;
    }

    private static (Vector2 start, Vector2 end) FindEnds(Vector2 required)
    {
        if (required.Y == 0)
        {
            var edge = Vector2.Right * (MathF.Sign(required.X) * LineBesideMiddle);
            return (edge, required - edge);
        }
        var end = required + Vector2.Up * LineAboveRequiredMiddle;
        if (MathF.Abs(end.X) > StraightWithin) end -= Vector2.Right * (MathF.Sign(end.X) * SlantedEndShift);
        return (Vector2.Down * LineBelowOwnMiddle, end);
    }

    private IEnumerator DrawLine(float length)
    {
        yield return Wait.Seconds(SecondsBeforeNewLine);
        yield return Tween.Run(this, length / LineSpeed, progress => _line.RectTransform.Height = length * progress);
    }
}
