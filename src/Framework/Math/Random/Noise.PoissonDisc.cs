/*
 * Fills a rectangle or circle with random points by trying new ones around those already placed.
 * The public overloads all lead to UniformPoissonDiskSampler.Sample, which places a first point
 * and then works through a list of active points until none has room around it. Settings holds the
 * fixed input and the grid measures derived from it, while State holds the growing result of one
 * call. No state outlives a call except the returned list and grid.
 */
namespace CornerOffice.Framework;

/// <content>Random points that keep a minimum distance from each other.</content>
public static partial class Noise
{
    public const int DEFAULT_POINTS_PER_POISSON_ITERATION = 30;

    /// <summary>
    /// Returns points in a rectangle. Despite its name, <paramref name="topLeft"/> is the corner with the lowest x and y.
    /// </summary>
    public static List<Vector2> SampleUniformPoissonDiscInRectangle(Vector2 topLeft, Vector2 lowerRight, float minimumDistance,
        int pointsPerIteration = DEFAULT_POINTS_PER_POISSON_ITERATION) =>
        SampleUniformPoissonDiscInRectangle(topLeft, lowerRight, minimumDistance, pointsPerIteration, out _);

    public static List<Vector2> SampleUniformPoissonDiscInRectangle(Vector2 topLeft, Vector2 lowerRight, float minimumDistance,
        out Vector2?[,] pointGrid) =>
        SampleUniformPoissonDiscInRectangle(topLeft, lowerRight, minimumDistance, DEFAULT_POINTS_PER_POISSON_ITERATION, out pointGrid);

    /// <summary>
    /// Passes null as the rejection distance, which turns the circle test off. In pointGrid, a cell
    /// without a point is null, and indices count from topLeft.
    /// </summary>
    public static List<Vector2> SampleUniformPoissonDiscInRectangle(Vector2 topLeft, Vector2 lowerRight, float minimumDistance,
        int pointsPerIteration, out Vector2?[,] pointGrid) =>
        UniformPoissonDiskSampler.Sample(topLeft, lowerRight, null, minimumDistance, pointsPerIteration, out pointGrid);

    public static List<Vector2> SampleUniformPoissonDiscInCircle(Vector2 center, float radius, float minimumDistance,
        int pointsPerIteration = DEFAULT_POINTS_PER_POISSON_ITERATION) =>
        SampleUniformPoissonDiscInCircle(center, radius, minimumDistance, pointsPerIteration, out _);

    public static List<Vector2> SampleUniformPoissonDiscInCircle(Vector2 center, float radius, float minimumDistance,
        out Vector2?[,] pointGrid) =>
        SampleUniformPoissonDiscInCircle(center, radius, minimumDistance, DEFAULT_POINTS_PER_POISSON_ITERATION, out pointGrid);

    public static List<Vector2> SampleUniformPoissonDiscInCircle(Vector2 center, float radius, float minimumDistance,
        int pointsPerIteration, out Vector2?[,] pointGrid)
    {
        // The sampler works on the square around the circle. Its middle is the circle's center,
        // which is where Rejects measures from.
        var corner = new Vector2(radius, radius);
        return UniformPoissonDiskSampler.Sample(center - corner, center + corner, radius, minimumDistance, pointsPerIteration,
            out pointGrid);
    }

    /// <summary>
    /// Grows a set of points outward from a first one. To find neighbours fast, it uses a grid with at most one point in each cell.
    /// </summary>
    public static class UniformPoissonDiskSampler
    {
        private readonly record struct Settings(Vector2 TopLeft, Vector2 LowerRight, float? RejectionSqDistance, float MinimumDistance)
        {
            public Vector2 Center => (TopLeft + LowerRight) * 0.5f;
            public Vector2 Dimensions => LowerRight - TopLeft;
            /// <summary>
            /// The diagonal of a cell equals the minimum distance, so two points in one cell would
            /// be too close. This is why a cell needs to hold one point only. It takes a minimum
            /// distance above 0, as positions are divided by the cell size.
            /// </summary>
            public float CellSize => MinimumDistance / MathUtils.SQUARE_ROOT_TWO;
            /// <summary>
            /// The extra cell covers the remainder. With a width of 10 and a distance of 1, 10 /
            /// 0.707 is 14.1, so 15 cells are needed.
            /// </summary>
            public int GridWidth => (int)(Dimensions.X / CellSize) + 1;
            public int GridHeight => (int)(Dimensions.Y / CellSize) + 1;

            public bool Rejects(Vector2 point) => RejectionSqDistance is { } limit && (point - Center).SqrMagnitude > limit;
        }

        private sealed class State(Settings settings)
        {
            public readonly Vector2?[,] Grid = new Vector2?[settings.GridWidth, settings.GridHeight];
            public readonly List<Vector2> ActivePoints = [];
            public readonly List<Vector2> Points = [];

            /// <summary>
            /// Keeps the three collections in step. A point later leaves ActivePoints, but stays in
            /// Points and Grid, so it still keeps others away.
            /// </summary>
            public void Add(Vector2 point, (int x, int y) cell)
            {
                ActivePoints.Add(point);
                Points.Add(point);
                Grid[cell.x, cell.y] = point;
            }
        }

        public static List<Vector2> Sample(Vector2 topLeft, Vector2 lowerRight, float? rejectionDistance, float minimumDistance,
            int pointsPerIteration, out Vector2?[,] pointGrid)
        {
            // A null distance stays null when multiplied. The square lets Rejects compare without
            // a square root.
            var settings = new Settings(topLeft, lowerRight, rejectionDistance * rejectionDistance, minimumDistance);
            var state = new State(settings);
            AddFirstPoint(settings, state);
            while (state.ActivePoints.Count > 0)
            {
                var index = Random.Range(0, state.ActivePoints.Count);
                var point = state.ActivePoints[index];
                var found = false;
                // The operator |= doesn't short-circuit, so every attempt runs even after a
                // success, and one round can add several points. They go to the end of the list,
                // so index stays valid.
                for (var i = 0; i < pointsPerIteration; i++) found |= AddNextPoint(point, settings, state);
                // A point is dropped only after a round without success. Each success fills an
                // empty cell of a finite grid, so the list runs out in the end.
                if (!found) state.ActivePoints.RemoveAt(index);
            }
            pointGrid = state.Grid;
            return state.Points;
        }

        private static void AddFirstPoint(in Settings settings, State state)
        {
            Vector2 point;
            // Draws again while the point is outside the circle. A circle covers about 79% of its
            // square, so few draws are needed.
            do
            {
                var x = settings.TopLeft.X + Random.Value * settings.Dimensions.X;
                point = new(x, settings.TopLeft.Y + Random.Value * settings.Dimensions.Y);
            }
            while (settings.Rejects(point));
            state.Add(point, Denormalize(point, settings.TopLeft, settings.CellSize));
        }

        private static bool AddNextPoint(Vector2 point, in Settings settings, State state)
        {
            var next = GenerateRandomAround(point, settings.MinimumDistance);
            // Points outside the area are dropped before a cell is worked out for them, because
            // the grid has no cells there.
            if (next.X < settings.TopLeft.X || next.X >= settings.LowerRight.X) return false;
            if (next.Y <= settings.TopLeft.Y || next.Y >= settings.LowerRight.Y || settings.Rejects(next)) return false;

            var cell = Denormalize(next, settings.TopLeft, settings.CellSize);
            // Two cells each way are enough: a point three cells away has two whole cells between,
            // at least 1.41 times the minimum distance. The limits keep the search inside the
            // grid.
            for (var x = Math.Max(0, cell.x - 2); x < Math.Min(settings.GridWidth, cell.x + 3); x++)
                for (var y = Math.Max(0, cell.y - 2); y < Math.Min(settings.GridHeight, cell.y + 3); y++)
                    if (state.Grid[x, y] is { } other && Vector2.Distance(other, next) < settings.MinimumDistance) return false;

            state.Add(next, cell);
            return true;
        }

        private static Vector2 GenerateRandomAround(Vector2 center, float minimumDistance)
        {
            // The radius runs from one to two minimum distances, so the candidate doesn't collide
            // with the point it grows from.
            var radius = minimumDistance + minimumDistance * Random.Value;
            var (sin, cos) = MathF.SinCos(MathUtils.TWO_PI * Random.Value);
            return center + new Vector2(sin, cos) * radius;
        }

        /// <summary>
        /// The cast cuts off the fraction. With origin 0 and cell size 0.707, the point (1, 2)
        /// gives 1.41 and 2.83, so cell (1, 2).
        /// </summary>
        private static (int x, int y) Denormalize(Vector2 point, Vector2 origin, double cellSize) =>
            ((int)((point.X - origin.X) / cellSize), (int)((point.Y - origin.Y) / cellSize));
    }
}
