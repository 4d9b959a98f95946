/*
 * Checks number ranges, the modifiers that apply an operation to a number and describe it, and bit
 * masks that can grow. Ranges can choose random values, so each test gets a Stage of its own,
 * which is disposed afterwards.
 */
namespace CornerOffice.Framework.Tests;

public sealed class RangeTests : IDisposable
{
    private readonly Stage _stage = new();

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void RangesMapClampAndChoose()
    {
        // A range without width gives 0 instead of dividing by zero. Values outside a range are
        // clamped to 0 or 1.
        Assert.Equal([0, 1, 0], new[] { new FloatRange(2, 2).GetProportion(5), new FloatRange(0, 10).GetProportion(15),
            new FloatRange(0, 10).GetProportion(-3) });
        Assert.Equal((2.5f, 10), (new FloatRange(0, 10).GetValue(0.25f), new FloatRange(0, 10).GetValue(2)));
        // Halves go to the even number: 1.5 and 2.5 both become 2.
        Assert.Equal((2, 2), (new IntRange(0, 3).GetValue(0.5f), new IntRange(0, 5).GetValue(0.5f)));
        Assert.Equal([2, 3, 4, 5], new IntRange(2, 5).GetValues(true));
        Assert.Equal([3, 4], new IntRange(2, 5).GetValues(false));
        Assert.Equal([1, 2, 3], Enumerable.Range(0, 50).Select(_ => new IntRange(1, 3).ChooseRandom()).Distinct().Order());

        var range = new FloatRange(0, 10);
        var chosen = range.ChosenValue;
        // The chosen value is kept, so reading it again does not draw a new one. After Min
        // changes, it must lie within the new limits.
        Assert.Equal(chosen, range.ChosenValue);
        range.Min = 5;
        Assert.InRange(range.ChosenValue, 5, 10);
    }

    /// <summary>
    /// A percentage is taken of the input number. For 10, 50% adds 5, and .25% is 0.025, so the
    /// power is 10^0.025 = 1.0593. Dividing by zero gives infinity and does not throw.
    /// </summary>
    [Theory]
    [InlineData(FloatModifier.OperationType.Add, FloatModifier.OperandType.Percentage, 50, 15, "+ 50%", "Add 50%")]
    [InlineData(FloatModifier.OperationType.Divide, FloatModifier.OperandType.Constant, 0, float.PositiveInfinity, "÷ 0", "Divide by 0")]
    [InlineData(FloatModifier.OperationType.Multiply, FloatModifier.OperandType.Constant, 2, 20, "X 2", "Multiply by 2")]
    [InlineData(FloatModifier.OperationType.RaiseToPower, FloatModifier.OperandType.Percentage, 0.25f, 1.0593f, "^ .25%",
        "Raise to the power of .25%")]
    public void ModifiersChangeANumberAndDescribeThemselves(
        FloatModifier.OperationType operation, FloatModifier.OperandType operand, float value,
        float result, string shortLabel, string longLabel)
    {
        var modifier = new FloatModifier(operation, operand, value);
        Assert.Equal(result, modifier.Process(10), 0.0001f);
        Assert.Equal((shortLabel, longLabel), (modifier.GetShortLabel(), modifier.GetLongLabel()));
    }

    [Fact]
    public void BitMasksGrowAndCount()
    {
        var mask = new BitMask(10, true);
        Assert.Equal(10, mask.CountTrueFlags());
        Assert.Contains("(12) for BitMask of length: 10", Assert.Throws<IndexOutOfRangeException>(() => mask.SetFlag(12, true)).Message);
        // The last argument allows the mask to grow. Flag 12 makes the length 13, and the new
        // flags 10 and 11 stay false, so 10 + 1 = 11 are true.
        mask.SetFlag(12, true, true);
        Assert.Equal((13, 11, false, true), (mask.NumFlags, mask.CountTrueFlags(), mask.GetFlag(11), new BitMask(mask).GetFlag(12)));
        Assert.Equal([true, false, true], new BitMask([true, false, true]).ToArray());
        // Unlike SetFlag, this lookup accepts an index past the end and answers false.
        Assert.False(mask.GetFlagIfItExists(99));
    }
}
