namespace CornerOffice.Framework;

/// <content>Methods that choose random elements.</content>
public static partial class RandomUtils
{
    public static T Choose<T>(IReadOnlyList<T> choices) => choices[Random.Range(0, choices.Count)];
    public static T ChooseOne<T>(params T[] choices) => choices[Random.Range(0, choices.Length)];

    /// <summary>
    /// Chooses an element. An element with twice the weight is chosen twice as often. Negative weights are set to 0, in the list itself.
    /// </summary>
    public static T Choose<T>(IReadOnlyList<T> choices, IList<float> weights)
    {
        var sum = 0f;
        for (var i = 0; i < choices.Count; i++) sum += weights[i] = MathF.Max(weights[i], 0);
        if (sum == 0) throw new InvalidOperationException("Error choosing value: All probability weights are zero.");

        var target = sum * Random.Value;
        var total = 0f;
        var last = 0;
        for (var i = 0; i < choices.Count; i++)
        {
            if (weights[i] == 0) continue;
            total += weights[last = i];
            if (total > target) break;
        }
        return choices[last];
    }

    /// <summary>Chooses a number of elements. None is repeated before all have been chosen.</summary>
    public static T[] Choose<T>(int numChoices, IReadOnlyList<T> choices)
    {
        var chosen = new T[numChoices];
        var bag = new ShuffleBag<T>(choices);
        for (var i = 0; i < numChoices; i++) chosen[i] = bag.GetNext();
        return chosen;
    }

    public static T ChooseExluding<T>(IReadOnlyList<T> choices, params T[] excludedChoices)
    {
        if (choices.Count > 0 && choices.All(choice => excludedChoices.Contains(choice)))
            throw new ArgumentException("Every choice is excluded", nameof(excludedChoices));
        while (true)
        {
            var choice = Choose(choices);
            if (!excludedChoices.Contains(choice)) return choice;
        }
    }

    /// <summary>Chooses a number of different elements.</summary>
    public static T[] ChooseSet<T>(int numberOfChoices, IReadOnlyList<T> choices)
    {
        var chosen = new T[numberOfChoices];
        var left = choices.ToList();
        for (var i = 0; i < numberOfChoices; i++)
        {
            var index = Random.Range(0, left.Count);
            chosen[i] = left[index];
            left.RemoveAt(index);
        }
        return chosen;
    }
}
