using Korvalith.Game.Core.Signals;

namespace Korvalith.Game.Data.Progress;

public static class PlayerSignals
{
    public sealed class ApplyNicknameRequest : ISignalClassParam<string>
    {
        public string? Param { get; set; }
    }

    /// <summary>Asks whether a nickname may be used; the callback gets the answer and a message.</summary>
    public sealed class ChangeNicknameRequest(string nickname, Action<bool, string>? resultCallback)
    {
        public string Nickname { get; } = nickname;

        public Action<bool, string>? ResultCallback { get; } = resultCallback;
    }
}
