using System.Reflection;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Backend;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Profile;
using Korvalith.Game.Profile.Nickname;
using Korvalith.Game.Ui.Effects;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Tests.Profile;

public sealed class NicknameTests : IDisposable
{
    private readonly List<Action<bool, string>> _answers = [];
    private readonly ReactiveProperty<bool> _isResponding = new(true);
    private readonly List<string> _messages = [];
    private readonly GameHarness _game;

    public NicknameTests()
    {
        _game = new GameHarness(install: composer =>
        {
            var backend = DispatchProxy.Create<INetworkDataService, SlowJudge>();
            (((SlowJudge)(object)backend).Asked, ((SlowJudge)(object)backend).IsResponding) = (_answers, _isResponding);
            composer.InstanceAs(backend);
        }).Start();
        _game.Signals.Subscribe<FXSignals.Message>(message => _messages.Add(message.Text));
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void ANewPlayerIsRapper() => Assert.Equal("Rapper", _game.Get<PlayerModel>().AvatarNickname);

    [Theory]
    [InlineData("   ", "nicknameIsEmpty")]
    [InlineData("ab", "nicknameWrongLenght")]
    [InlineData("a b c", "nicknameNoSpaces")]
    [InlineData("Änne", "nicknameWrongSign")]
    [InlineData("Ace", "nicknameDefault")]
    public void ANameIsCheckedHereFirst(string name, string text)
    {
        var (field, _, _, window) = Open();
        field.Text = name;
        field.LoseFocus();

        var start = _game.Get<LocalizationService>().GetText(text).Split('{')[0];
        Assert.Contains(window.AllInChildren<Engine.Drawing.Label>(inactive: true), label => label.Text.StartsWith(start, StringComparison.Ordinal));
    }

    [Fact]
    public void AWrongLetterIsNamedWhileItStandsThere()
    {
        var (field, _, _, window) = Open();
        var warning = _game.Get<LocalizationService>().GetText("nicknameNoSpaces");
        foreach (var (name, isWrong) in new[] { ("Mr X", true), ("MrX", false) })
        {
            field.Text = name;
            Assert.Equal(isWrong, window.AllInChildren<Engine.Drawing.Label>().Any(label => label.Text == warning));
        }
    }

    [Fact]
    public void TheWindowWaitsForLettersAndShowsTheNameAsItIsWritten()
    {
        _game.Get<PlayerModel>().SetNickName("A<br>B<3#7");
        var (field, _, _, window) = Open();

        Assert.True(field.IsFocused);
        var contract = window.AllInChildren<Engine.Drawing.Label>().Single(label => label.Text.Contains("A<br>B<3#7", StringComparison.Ordinal));
        Assert.False(contract.Rich);
    }

    [Fact]
    public void OnlyTheAnswerToTheTextThatStandsThereCounts()
    {
        var (field, check, ok, _) = Open();
        field.Text = "Ace";
        check.Press();
        field.Text = "Rude";
        _answers[^1](true, "Ace#1");
        Assert.False(ok.Interactable);

        check.Press();
        _answers[^1](false, "");
        Assert.False(ok.Interactable);
        Assert.True(check.Interactable);

        check.Press();
        _answers[^1](true, "Rude#2");
        ok.Press();
        Assert.Equal("Rude", _game.Get<PlayerModel>().AvatarNickname);
    }

    [Fact]
    public void AFailedCheckKeepsTheWindowAndALostConnectionSaysWhyItGoes()
    {
        var (field, check, _, window) = Open();
        field.Text = "Ace";
        check.Press();
        _isResponding.Value = false;
        _answers[^1](false, "");
        var texts = _game.Get<LocalizationService>();
        Assert.Contains(window.AllInChildren<Engine.Drawing.Label>(), label => label.Text == texts.GetText("nicknameFailed"));
        Assert.Equal((true, "Ace", true, 0), (IsOpen, field.Text, check.Interactable, _messages.Count));

        _isResponding.Value = true;
        _isResponding.Value = false;
        Assert.False(IsOpen);
        Assert.Equal([texts.GetText("noConnection")], _messages);
    }

    [Theory]
    [InlineData("Ace", true)]
    [InlineData("Sh1tty", false)]
    public void WithoutABackendRudeWordsAreKnownToo(string name, bool passes)
    {
        (bool IsFree, string Name) answer = default;
        ChangeNicknameRequestRule.LocalValidation(new PlayerSignals.ChangeNicknameRequest(name, (isFree, text) => answer = (isFree, text)));
        Assert.Equal(passes, answer.IsFree);
        Assert.Matches(passes ? $"^{name}#[0-9]{{1,4}}$" : "^$", answer.Name);
    }

    private bool IsOpen => _game.Get<IViewController>().IsViewShowing(typeof(EditNicknameWindowPresenter));

    private (TextField Field, Button Check, Button Ok, Node Window) Open()
    {
        _game.Get<IViewController>().ShowView<EditNicknameWindowPresenter>();
        _game.Play(0.5);
        var window = _game.Get<IViewController>().GetActiveView<EditNicknameWindowPresenter>()!.Node;
        var ok = window.AllInChildren<ApplyNicknameButtonCommand>(inactive: true).Single().Button;
        var check = window.AllInChildren<Button>(inactive: true).Single(button => button.Node.Name == "Check");
        return (window.AllInChildren<TextField>(inactive: true).Single(), check, ok, window);
    }

    /// <summary>A backend that takes its time over names.</summary>
    public class SlowJudge : GameHarness.Silence
    {
        public List<Action<bool, string>> Asked { get; set; } = [];

        public ReactiveProperty<bool> IsResponding { get; set; } = new();

        protected override object? Invoke(MethodInfo? method, object?[]? arguments)
        {
            if (method!.Name == $"get_{nameof(INetworkDataService.IsServerRespondingReactiveProperty)}")
            {
                return IsResponding;
            }

            if (method.Name != nameof(INetworkDataService.CheckNicknameId))
            {
                return base.Invoke(method, arguments);
            }

            Asked.Add((Action<bool, string>)arguments![1]!);
            return null;
        }
    }
}
