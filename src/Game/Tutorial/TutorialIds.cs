namespace Korvalith.Game.Tutorial;

/// <summary>The one place that spells the lessons' names. Saves hold hashes of them, so they stay whatever becomes of the classes' namespace.</summary>
public static class TutorialIds
{
    private const string Prefix = "Services.Tutorial.Scenarios.";

    public static string Of<T>()
        where T : ITutorialScenario => Id<T>.Text;

    public static string Of(Type scenario) => Of(scenario.Name);

    /// <param name="className">As the balance tables write it.</param>
    public static string Of(string className) => Prefix + className;

    /// <summary>What a save remembers a lesson by.</summary>
    public static int KeyOf(string scenarioId)
    {
        var (even, odd) = (5381, 5381);
        unchecked
        {
            for (var i = 0; i < scenarioId.Length; i += 2)
            {
                even = (even * 33) ^ scenarioId[i];
                if (i + 1 < scenarioId.Length)
                {
                    odd = (odd * 33) ^ scenarioId[i + 1];
                }
            }

            return even + (odd * 1566083941);
        }
    }

    private static class Id<T>
    {
        public static readonly string Text = Of(typeof(T));
    }
}
