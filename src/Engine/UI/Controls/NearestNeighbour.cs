namespace CornerOffice.Engine;

/// <summary>Finds the control that the player means by pressing a direction.</summary>
internal static class NearestNeighbour
{
    /// <summary>How much more a distance to the side counts than one straight ahead.</summary>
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

    /// <summary>Returns the nearest control ahead. If <paramref name="goesRound"/>, returns the farthest one behind instead.</summary>
    private static Selectable? Best(Selectable from, Vector2 ahead, bool goesRound)
    {
        Selectable? best = null;
        var minCost = float.MaxValue;
        var canvas = from.Canvas?.Root;
        // Directions are those of the canvas, since a control may be rotated, for instance a card that is being dealt.
        var page = canvas?.Transform ?? from.Transform;
        var own = RectIn(page, from.RectTransform);
        foreach (var candidate in Selectable.Active)
        {
            if (candidate == from || candidate.Canvas?.Root != canvas || !candidate.IsInteractable) continue;
            if (candidate.Navigation.mode == NavigationMode.None) continue;
            var other = RectIn(page, candidate.RectTransform);
            if (!IsBeyond(own, other, goesRound ? -ahead : ahead)) continue;
            var cost = Vector2.Dot(other.Center - own.Center, ahead) + Aside(own, other, ahead) * AsideWeight;
            if (cost >= minCost) continue;
            (best, minCost) = (candidate, cost);
        }
        return best;
    }

    /// <summary>Returns whether the whole of <paramref name="other"/> is ahead of the middle of <paramref name="own"/>.</summary>
    private static bool IsBeyond(Rect own, Rect other, Vector2 ahead)
    {
        var reach = MathF.Abs(Vector2.Dot(other.Size / 2, ahead));
        return Vector2.Dot(other.Center - own.Center, ahead) - reach > -Tolerance;
    }

    /// <summary>
    /// Returns how far a control lies to the side of the way ahead: the sideways gap between the two rectangles, plus a twentieth of the
    /// sideways distance between their middles. If several controls have no gap, the second part prefers the one that is straight ahead.
    /// </summary>
    private static float Aside(Rect own, Rect other, Vector2 ahead)
    {
        var across = Vector2.Perpendicular(ahead);
        var offset = MathF.Abs(Vector2.Dot(other.Center - own.Center, across));
        var overlap = MathF.Abs(Vector2.Dot((own.Size + other.Size) / 2, across));
        return MathF.Max(0, offset - overlap) + offset * 0.05f;
    }

    /// <summary>Returns the bounding rectangle of a control in the given space.</summary>
    private static Rect RectIn(Transform space, RectTransform control)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        control.GetWorldCorners(corners);
        foreach (ref var corner in corners) corner = space.InverseTransformPoint(corner);
        return RectTransform.Around(corners);
    }
}
