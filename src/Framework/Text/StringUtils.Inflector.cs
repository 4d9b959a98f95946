using System.Globalization;
using System.Text.RegularExpressions;

namespace CornerOffice.Framework;

/// <content>English plurals and ordinal numbers.</content>
public static partial class StringUtils
{
    public static string Ordinalize(int number) => Inflector.Ordinalize(number);
    public static string Pluralise(string word) => Inflector.Pluralize(word);

    /// <summary>Returns a word in singular or plural for a count, such as "an apple" or "apples".</summary>
    public static string Pluralise(string word, int count, bool includeArticle = false)
    {
        if (count != 1) return Inflector.Pluralize(word);
        return includeArticle ? AddArticle(word) : word;
    }

    public static string Singularise(string pluralWord) => Inflector.Singularize(pluralWord);

    /// <summary>Turns English nouns into their plural or singular, and identifiers from one style into another.</summary>
    public static class Inflector
    {
        private static readonly List<Rule> _plurals = [];
        private static readonly List<Rule> _singulars = [];
        private static readonly List<string> _uncountables = [];

        /// <summary>The last rule that fits a word is used, so the exceptions come after the general rules.</summary>
        static Inflector()
        {
            AddPlural("$", "s");
            AddPlural("s$", "s");
            AddPlural("(ax|test)is$", "$1es");
            AddPlural("(octop|vir|alumn|fung)us$", "$1i");
            AddPlural("(alias|status)$", "$1es");
            AddPlural("(bu)s$", "$1ses");
            AddPlural("(buffal|tomat|volcan)o$", "$1oes");
            AddPlural("([ti])um$", "$1a");
            AddPlural("sis$", "ses");
            AddPlural("(?:([^f])fe|([lr])f)$", "$1$2ves");
            AddPlural("(hive)$", "$1s");
            AddPlural("([^aeiouy]|qu)y$", "$1ies");
            AddPlural("(x|ch|ss|sh)$", "$1es");
            AddPlural("(matr|vert|ind)ix|ex$", "$1ices");
            AddPlural("([m|l])ouse$", "$1ice");
            AddPlural("^(ox)$", "$1en");
            AddPlural("(quiz)$", "$1zes");

            AddSingular("s$", "");
            AddSingular("(n)ews$", "$1ews");
            AddSingular("([ti])a$", "$1um");
            AddSingular("((a)naly|(b)a|(d)iagno|(p)arenthe|(p)rogno|(s)ynop|(t)he)ses$", "$1$2sis");
            AddSingular("(^analy)ses$", "$1sis");
            AddSingular("([^f])ves$", "$1fe");
            AddSingular("(hive)s$", "$1");
            AddSingular("(tive)s$", "$1");
            AddSingular("([lr])ves$", "$1f");
            AddSingular("([^aeiouy]|qu)ies$", "$1y");
            AddSingular("(s)eries$", "$1eries");
            AddSingular("(m)ovies$", "$1ovie");
            AddSingular("(x|ch|ss|sh)es$", "$1");
            AddSingular("([m|l])ice$", "$1ouse");
            AddSingular("(bus)es$", "$1");
            AddSingular("(o)es$", "$1");
            AddSingular("(shoe)s$", "$1");
            AddSingular("(cris|ax|test)es$", "$1is");
            AddSingular("(octop|vir|alumn|fung|cact)i$", "$1us");
            AddSingular("(alias|status)es$", "$1");
            AddSingular("^(ox)en", "$1");
            AddSingular("(vert|ind)ices$", "$1ex");
            AddSingular("(matr)ices$", "$1ix");
            AddSingular("(quiz)zes$", "$1");

            AddIrregular("person", "people");
            AddIrregular("man", "men");
            AddIrregular("child", "children");
            AddIrregular("sex", "sexes");
            AddIrregular("move", "moves");
            AddIrregular("goose", "geese");
            AddIrregular("alumna", "alumnae");

            const string uncountables = "equipment information rice food money species series fish sheep deer aircraft";
            foreach (var word in uncountables.Split(' ')) AddUncountable(word);
        }

        public static void AddPlural(string rule, string replacement) => _plurals.Add(new(rule, replacement));
        public static void AddSingular(string rule, string replacement) => _singulars.Add(new(rule, replacement));
        public static void AddUncountable(string word) => _uncountables.Add(word.ToLowerInvariant());

        public static void AddIrregular(string singular, string plural)
        {
            AddPlural($"({singular[0]}){singular[1..]}$", "$1" + plural[1..]);
            AddSingular($"({plural[0]}){plural[1..]}$", "$1" + singular[1..]);
        }

        public static string Pluralize(string word) => ApplyRules(_plurals, word)!;

        public static string Singularize(string word)
        {
            var singular = ApplyRules(_singulars, word);
            return singular.IsNullOrEmpty() ? word : singular;
        }

        /// <summary>Returns "Man From The Boondocks" for "man_from_the_boondocks".</summary>
        public static string Titleize(string word) =>
            Regex.Replace(Humanize(Underscore(word)), @"\b([a-z])", match => match.Value.ToUpperInvariant());

        /// <summary>Returns "Some title" for "some_title".</summary>
        public static string Humanize(string lowercaseAndUnderscoredWord) => Capitalize(lowercaseAndUnderscoredWord.Replace('_', ' '));

        /// <summary>Returns "SomeTitle" for "some_title".</summary>
        public static string Pascalize(string lowercaseAndUnderscoredWord) =>
            Regex.Replace(lowercaseAndUnderscoredWord, "(?:^|_)(.)", match => match.Groups[1].Value.ToUpperInvariant());

        /// <summary>Returns "someTitle" for "some_title".</summary>
        public static string Camelize(string lowercaseAndUnderscoredWord) => Uncapitalize(Pascalize(lowercaseAndUnderscoredWord));

        /// <summary>Returns "some_xml_parser" for "SomeXMLParser".</summary>
        public static string Underscore(string pascalCasedWord)
        {
            var parted = Regex.Replace(pascalCasedWord, "([A-Z]+)([A-Z][a-z])", "$1_$2");
            parted = Regex.Replace(parted, @"([a-z\d])([A-Z])", "$1_$2");
            return Regex.Replace(parted, @"[-\s]", "_").ToLowerInvariant();
        }

        public static string Dasherize(string underscoredWord) => underscoredWord.Replace('_', '-');

        /// <summary>Returns the word with an upper-case first letter. All other letters become lower case.</summary>
        public static string Capitalize(string word) => word[..1].ToUpperInvariant() + word[1..].ToLowerInvariant();
        public static string Uncapitalize(string word) => word[..1].ToLowerInvariant() + word[1..];

        public static string Ordinalize(int number) => Ordanize(number, number.ToString(CultureInfo.InvariantCulture));
        public static string Ordinalize(string numberString) =>
            Ordanize(int.Parse(numberString, CultureInfo.InvariantCulture), numberString);

        /// <summary>
        /// Returns a word as the last fitting rule changes it, or null if no rule fits. An uncountable word is returned unchanged.
        /// </summary>
        public static string? ApplyRules(IReadOnlyList<Rule> rules, string word)
        {
            if (_uncountables.Contains(word.ToLowerInvariant())) return word;
            for (var i = rules.Count - 1; i >= 0; i--)
                if (rules[i].Apply(word) is { } changed) return changed;
            return null;
        }

        /// <summary>Returns a number as written, with its English ending, such as "007th".</summary>
        public static string Ordanize(int number, string numberString)
        {
            if (number % 100 is 11 or 12 or 13) return numberString + "th";
            return numberString + (number % 10) switch
            {
                1 => "st",
                2 => "nd",
                3 => "rd",
                _ => "th",
            };
        }

        /// <summary>Replaces what a pattern finds in a word. $1 stands for its first group.</summary>
        public sealed class Rule(string pattern, string replacement)
        {
            private readonly Regex _regex = new(pattern, RegexOptions.IgnoreCase | RegexOptions.CultureInvariant);

            /// <summary>Returns the changed word, or null when the rule does not fit.</summary>
            public string? Apply(string word) => _regex.IsMatch(word) ? _regex.Replace(word, replacement) : null;
        }
    }
}
