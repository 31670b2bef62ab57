/*
 * Carries language changes; the request's id is the inherited Param, null until filled, read
 * through LanguageId.
 */
namespace Korvalith.Game.Core.Signals;

public static class LocalizationSignals
{
    public abstract class LanguageSignalClassParam : SignalClassParam<string>
    {
        public string? LanguageId => Param;
    }

    public sealed class ChangeLanguageRequest : LanguageSignalClassParam;

    public sealed class LanguageChanged;
}
