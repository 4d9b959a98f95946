namespace CornerOffice.Engine;

/// <summary>Finds the control that a player means who presses a direction.</summary>
internal static class NearestNeighbour
{
    /// <summary>How much worse it is to lie aside than to lie far ahead.</summary>
    private const float AsideWeight = 3;

    private const float Tolerance = 1;

    public static Selectable? Find(Selectable from, MoveDirection direction, bool wraps)
    {
        var ahead = direction switch
        {
            MoveDirection.Up => Vector2.Up,
            MoveDirection.Down => Vector2.Down,
            MoveDirection.Left => Vector2.Left,
            _ => Vector2.Right,
        };
        return Best(from, ahead, false) ?? (wraps ? Best(from, ahead, true) : null);
    }

    /// <summary>The nearest ahead; or, going round, the farthest behind.</summary>
    private static Selectable? Best(Selectable from, Vector2 ahead, bool goesRound)
    {
        var (best, leastCost) = ((Selectable?)null, float.MaxValue);
        var canvas = from.Canvas?.Root;
        // A control may hang at an angle, as a card that is being dealt does. The player means the directions of the page.
        var page = canvas?.Transform ?? from.Transform;
        var own = RectIn(page, from.RectTransform);
        foreach (var candidate in Selectable.Active)
        {
            if (candidate == from || candidate.Canvas?.Root != canvas || !candidate.IsInteractable) continue;
            if (candidate.Navigation.mode == NavigationMode.None) continue;
            var other = RectIn(page, candidate.RectTransform);
            if (!IsBeyond(own, other, goesRound ? -ahead : ahead)) continue;
            var cost = Vector2.Dot(other.Center - own.Center, ahead) + Aside(own, other, ahead) * AsideWeight;
            if (cost >= leastCost) continue;
            (best, leastCost) = (candidate, cost);
        }
        return best;
    }

    /// <summary>Whether all of it lies on the far side of the own middle.</summary>
    private static bool IsBeyond(Rect own, Rect other, Vector2 ahead)
    {
        var reach = MathF.Abs(Vector2.Dot(other.Size / 2, ahead));
        return Vector2.Dot(other.Center - own.Center, ahead) - reach > -Tolerance;
    }

    /// <summary>How far it lies to the side; a little even where both overlap, so that the straightest way wins.</summary>
    private static float Aside(Rect own, Rect other, Vector2 ahead)
    {
        var across = Vector2.Perpendicular(ahead);
        var offset = MathF.Abs(Vector2.Dot(other.Center - own.Center, across));
        var overlap = MathF.Abs(Vector2.Dot((own.Size + other.Size) / 2, across));
        return MathF.Max(0, offset - overlap) + offset * 0.05f;
    }

    /// <summary>The upright box around a control.</summary>
    private static Rect RectIn(Transform space, RectTransform control)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        control.GetWorldCorners(corners);
        foreach (ref var corner in corners) corner = space.InverseTransformPoint(corner);
        return RectTransform.Around(corners);
    }
}
