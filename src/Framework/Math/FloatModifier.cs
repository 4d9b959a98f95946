/*
 * Applies one arithmetic operation to an input, with an amount that is fixed or comes from a
 * range. Process and GetShortLabel both take the amount from GetAmount, so a number that is drawn
 * once is the same in the result and on the label. GetLongLabel reads only the settings and draws
 * nothing. The drawn number is stored inside this struct, so a copy made before the first draw
 * makes its own.
 */
namespace CornerOffice.Framework;

/// <summary>Changes a number by an amount. The amount is fixed, or drawn at random from a range: once, or again at each use.</summary>
public struct FloatModifier(FloatModifier.OperationType operation, FloatModifier.OperandType operand, float value)
{
    public enum OperationType
    {
        Add,
        Subtract,
        Multiply,
        Divide,
        RaiseToPower,
    }

    public enum OperandType
    {
        Constant,
        Percentage,
    }

    /// <summary>
    /// FixedValue must stay first: the constructor sets no variation, so a new modifier starts with
    /// the member that equals 0.
    /// </summary>
    public enum VariationType
    {
        FixedValue,
        FloatRange,
        IntRange,
    }

    [Authored] private OperationType _operation = operation;
    [Authored] private OperandType _operand = operand;
    [Authored] private VariationType _variation;
    [Authored] private float _fixed = value;
    [Authored] private FloatRange _floatRange;
    [Authored] private IntRange _intRange;
    [Authored] private bool _alwaysRandomise;

    public OperationType Operation { readonly get => _operation; set => _operation = value; }
    public OperandType Operand { readonly get => _operand; set => _operand = value; }
    public VariationType Variation { readonly get => _variation; set => _variation = value; }

    /// <summary>
    /// Returns the changed number. A percentage stands for that part of the input: 5% of 40 is 2, so multiplying 40 by 5% returns 80.
    /// </summary>
    public float Process(float input)
    {
        var amount = GetAmount();
        // Turns the percentage into a plain amount before the operation is chosen: 5% of 40
        // becomes 2, so Add returns 42 and Subtract 38.
        if (_operand == OperandType.Percentage) amount = amount * 0.01f * input;
        // Floats do not throw here: dividing by an amount of 0 gives infinity, or NaN if the input
        // is 0 too, and a negative input raised to a fractional power gives NaN.
        return _operation switch
        {
            OperationType.Add => input + amount,
            OperationType.Subtract => input - amount,
            OperationType.Multiply => amount * input,
            OperationType.Divide => input / amount,
            OperationType.RaiseToPower => MathF.Pow(input, amount),
            _ => input,
        };
    }

    /// <summary>Returns a short text, such as "X 2" or "+ (5% - 10%)".</summary>
    public string GetShortLabel()
    {
        var sign = _operation switch
        {
            OperationType.Add => "+ ",
            OperationType.Subtract => "- ",
            OperationType.Multiply => "X ",
            OperationType.Divide => "÷ ",
            _ => "^ ",
        };
        // Shows the range only if each use draws again. Otherwise it shows the one number that
        // Process uses, and may itself cause that number to be drawn.
        return sign + (_alwaysRandomise && _variation != VariationType.FixedValue ? FormatRange() : FormatValue(GetAmount()));
    }

    /// <summary>Returns a long text, such as "Multiply by 2" or "Add (5% - 10%)".</summary>
    public readonly string GetLongLabel()
    {
        // The words come from the names of the enum members, so renaming one changes the text.
        var words = _operation switch
        {
            OperationType.RaiseToPower => "Raise to the power of ",
            OperationType.Multiply or OperationType.Divide => _operation + " by ",
            _ => _operation + " ",
        };
        // Shows the range even when a number has already been drawn from it, unlike the short
        // label.
        return words + (_variation == VariationType.FixedValue ? FormatValue(_fixed) : FormatRange());
    }

    public readonly string FormatValue(float value)
    {
        if (_operand == OperandType.Constant) return FormattableString.Invariant($"{value}");
        // The format writes no digit for zero, which would leave a bare percent sign, so zero has
        // its own text.
        return value == 0 ? "0%" : FormattableString.Invariant($"{value:#.##}%");
    }

    /// <summary>
    /// Cannot be readonly, because reading ChosenValue may store a newly drawn number in the range.
    /// </summary>
    private float GetAmount() => _variation switch
    {
        VariationType.FloatRange => _alwaysRandomise ? _floatRange.ChooseRandom() : _floatRange.ChosenValue,
        VariationType.IntRange => _alwaysRandomise ? _intRange.ChooseRandom() : _intRange.ChosenValue,
        _ => _fixed,
    };

    private readonly string FormatRange() => _variation == VariationType.IntRange
        ? $"({FormatValue(_intRange.Min)} - {FormatValue(_intRange.Max)})"
        : $"({FormatValue(_floatRange.Min)} - {FormatValue(_floatRange.Max)})";
}
