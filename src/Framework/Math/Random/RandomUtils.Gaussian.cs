/*
 * Draws normally distributed values, optionally limited to a range by drawing again. The static
 * constructor of GaussianSampler fills the block tables once, before the first sample. NextSample
 * then picks a block and a position in it, and accepts at once, tests against the curve, or goes
 * to SampleTail. The result for mean 0 and deviation 1 is scaled and shifted last.
 */
namespace CornerOffice.Framework;

/// <content>Random values with a normal distribution.</content>
public static partial class RandomUtils
{
    public static float GetGassianValue(float mean, float standardDeviation) => GaussianSampler.NextSample(mean, standardDeviation);

    /// <summary>Returns a value between min and max. Values outside are drawn again.</summary>
    public static float GetGaussianRange(float min, float max, float mean, float standardDeviation)
    {
        // Repeating keeps the curve's shape inside the range, where clamping would pile values up
        // at the ends. Bounds one deviation either side of the mean keep about 68% of draws.
        while (true)
        {
            var value = GetGassianValue(mean, standardDeviation);
            if (min <= value && value <= max) return value;
        }
    }

    /// <summary>
    /// The ziggurat method of Marsaglia and Tsang. It covers the bell curve with 128 blocks of the same area, so most values need one
    /// look-up only.
    /// </summary>
    private static class GaussianSampler
    {
        private const int BlockCount = 128;
        private const float TailStart = 3.4426198f;
        private const float BlockArea = 0.0099125635f;
        private const float UIntToUnit = 2.3283064e-10f;
        private const float UIntRange = 4294967296;

        private static readonly float[] _x = new float[BlockCount + 1];
        private static readonly float[] _y = new float[BlockCount];
        private static readonly uint[] _xComp = new uint[BlockCount];
        private static readonly float _baseWidth;

        static GaussianSampler()
        {
            // Block i reaches from _y[i - 1] up to _y[i] and is _x[i] wide. Each width depends on
            // the height before it, so the order matters: _y[1] is about 0.00555, which gives
            // _x[2] as 3.223.
            _x[0] = _x[1] = TailStart;
            _y[0] = GaussianPdfDenorm(TailStart);
            _y[1] = _y[0] + BlockArea / TailStart;
            for (var i = 2; i < BlockCount; i++)
            {
                _x[i] = GaussianPdfDenormInv(_y[i - 1]);
                _y[i] = _y[i - 1] + BlockArea / _x[i];
            }
            // Block 0 also contains the tail, so it is treated as a rectangle of the same area,
            // about 3.713 wide. Its first 92.7% lies before TailStart.
            _baseWidth = BlockArea / _y[0];
            _xComp[0] = (uint)(_y[0] * TailStart / BlockArea * UIntRange);
            // Holds the share of a block that lies wholly under the curve, scaled to the range of
            // uint. The top block keeps 0, so it goes to the curve test each time.
            for (var i = 1; i < BlockCount - 1; i++) _xComp[i] = (uint)(_x[i + 1] / _x[i] * UIntRange);
        }

        public static float NextSample(float mu, float sigma) => NextSample() * sigma + mu;

        private static float NextSample()
        {
            while (true)
            {
                // One number gives both choices: 200 is 128 + 72, so the sign is positive and the
                // block is 72.
                var bits = Random.Range(0, 256);
                var width = (uint)(Random.Value * UIntRange);
                var sign = (bits & 128) != 0 ? 1 : -1;
                var block = bits & 127;
                var unit = width * UIntToUnit;

                if (block == 0) return sign * (width < _xComp[0] ? unit * _baseWidth : SampleTail());
                var x = unit * _x[block];
                if (width < _xComp[block]) return sign * x;
                // Picks a random height within the block and accepts it if it is under the curve.
                // Otherwise the loop starts over with a new block, as keeping this one would
                // distort the distribution.
                if (_y[block - 1] + (_y[block] - _y[block - 1]) * Random.Value < GaussianPdfDenorm(x)) return sign * x;
            }
        }

        private static float SampleTail()
        {
            float x, y;
            do
            {
                // Draws an exponential distance beyond TailStart, which the loop accepts or
                // rejects to match the curve. The logarithm of 0 is infinite, hence NonZeroRandom.
                x = -MathF.Log(NonZeroRandom()) / TailStart;
                y = -MathF.Log(NonZeroRandom());
            }
            while (y + y < x * x);
            return x + TailStart;
        }

        private static float NonZeroRandom()
        {
            while (true)
            {
                var value = Random.Value;
                if (value != 0) return value;
            }
        }

        /// <summary>
        /// Leaves out the normalizing factor, so the peak is 1. The tables use the same scale.
        /// </summary>
        private static float GaussianPdfDenorm(float x) => MathF.Exp(-(x * x / 2));
        /// <summary>
        /// Returns the positive x for a height above 0 and up to 1: 0.1353 gives about 2.
        /// </summary>
        private static float GaussianPdfDenormInv(float y) => MathF.Sqrt(-2 * MathF.Log(y));
    }
}
