namespace CornerOffice.Framework.Tests;

public sealed class VectorExtensionsTests
{
    [Fact]
    public void VectorsAreEditedTurnedAndRounded()
    {
        var v = new Vector3(1, 2, 3);
        Assert.Equal([new(1, 7, 3), new(1, 0, 3), new(0, 2, 3), new(3, 4, 0)],
            new[] { v.WithY(7), v.PlusY(-2), v.MultiplyX(0), v.To(new(4, 6, 3)) });
        Assert.Equal(new(float.PositiveInfinity, 0.5f, 0.25f), Vector3.One.DivideComponentWise(new(0, 2, 4)));
        // Angles are counter-clockwise from up, and up itself is 360. A coordinate of -0 gives the same angle as 0.
        Assert.Equal([360, 360, 90, 180, 180, 270, 45],
            new Vector2[] { new(0, 1), new(-0f, -0f), new(-1, 0), new(0, -1), new(-0f, -1), new(1, 0), new(-1, 1) }.Select(d => d.Angle()));
        Assert.True(Vector2.Right.Rotated(90) == Vector2.Down);
        Assert.Equal(new(2, -2, 4), new Vector3(2.5f, -2.5f, 3.5f).Rounded());
        Assert.True(new Vector3(3, 0, 4).WithMagnitude(10) == new Vector3(6, 0, 8)
            && new Vector3(0, 0, 1e-6f).WithMagnitude(5) == Vector3.Zero);
        // Here the minimum is greater than the maximum. Values below the minimum become the minimum, and all others become the maximum.
        Assert.Equal(new(1, 2, 2), new Vector3(5, 0, 0).Clamp(new(2, 2, 2), Vector3.One));
        Assert.Equal([0, -1], new[] { Compare(new(3, 0, 0), new(0, -3, 0)), Compare(Vector3.Right, new(0, 2, 0)) });

        static int Compare(Vector3 a, Vector3 b) => new VectorMagnitudeComparer().Compare(a, b);
    }
}
