/*
 * Runs the window in which a nickname is typed, tested against local rules, sent for a remote
 * check and then accepted with OK. Check fires ChangeNicknameRequest, and ShowAnswer turns its
 * callback into a success or failure mark and binds OK only on success. Forget takes back an
 * earlier verdict when the text changes, and StopChecking makes a running check's answer void.
 * Both rely on _checkedName and _request, which tie an answer to the text it was given for. Going
 * offline closes the window unless a check is running.
 */
using System.Numerics;
using System.Text.RegularExpressions;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Production.Offline;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Commands;
using Korvalith.Game.Ui.Effects;
using Korvalith.Game.Ui.Shell;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Profile.Nickname;

/// <summary>Lets the player write a name, has it checked, and takes it once it passed.</summary>
public sealed partial class EditNicknameWindowPresenter : AnimatedPopUpView
{
    private const string DefaultAllowedSigns = @"!@$%^&*(){}=-+[]\|/~?._<>";

    private PlayerModel _player = null!;
    private GeneralSettings _general = null!;
    private Tween? _spin;
    /// <summary>
    /// The text that the marks now speak of, or empty when there is no verdict. Text events that
    /// merely repeat it leave the verdict standing.
    /// </summary>
    private string _checkedName = "";
    /// <summary>
    /// Number of the latest check. It is raised when a check starts and again when it stops: if
    /// check 5 is under way and the text changes, the number becomes 6 and the answer to 5 is
    /// dropped.
    /// </summary>
    private int _request;

    private TextField _input = null!;
    private LocalizationText _warning = null!;
    private LocalizationText _identity = null!;
    private Node _success = null!;
    private Node _failure = null!;
    private Node _checking = null!;
    private Button _checkButton = null!;
    private ApplyNicknameButtonCommand _ok = null!;

    private string AllowedSigns => string.IsNullOrEmpty(_general.AllowedSigns) ? DefaultAllowedSigns : _general.AllowedSigns;

    [Inject]
    public void Construct(PlayerModel player, GeneralSettings general, OfflineService offline, IViewController views, LocalizationService texts)
    {
        (_player, _general) = (player, general);
        _input.CharacterLimit = general.MaxNicknameSignsCount;
        _checkButton.Click.Add(Check);
        Life.Add(_input.EndEdit.Subscribe(EndEdit));
        Life.Add(_input.Changed.Where(name => name != _checkedName).Subscribe(_ => Forget()));

        // A check that is under way tells by itself how it ended.
        Life.Add(offline.OfflineModeStream
            .Where(_ => offline.IsOfflineMode && views.IsViewShowing(GetType()) && !_checking.ActiveSelf)
            .Subscribe(_ =>
            {
                views.HideView(this);
                SignalBus.RunEffectAnswer(texts.GetText("noConnection"), Vector3.Zero, FXLayer.PopUp);
            }));
    }

    public override void Show()
    {
        _input.Text = _player.AvatarNickname ?? "";
        Forget();
        // Forget may just have enabled the button for the present name, but a name the player
        // already bears needs no check until it is edited.
        _checkButton.Interactable = false;
        _warning.Id = "nicknameDefault";
        _identity.SetFormat("nicknameId", _player.AvatarNicknameReactiveProperty.CurrentValue ?? "");
        base.Show();
        _input.Focus();
    }

    public override void Hide()
    {
        base.Hide();
        StopChecking();
    }

    protected override void OnDestroyed()
    {
        _spin?.Kill();
        base.OnDestroyed();
    }

    /// <summary>
    /// Leaving the field brings the full set of warnings, including those on length and emptiness
    /// that Forget holds back during typing. The IsShown test ignores an edit that ends while the
    /// window isn't shown.
    /// </summary>
    private void EndEdit(string name)
    {
        if (IsShown && name != _checkedName)
        {
            Forget();
            _checkButton.Interactable = CheckHere(name);
        }
    }

    /// <summary>What was checked before says nothing about the present text.</summary>
    private void Forget()
    {
        StopChecking();
        _checkedName = "";
        _ok.Unbind();
        _ok.ChangeInteractability(false);
        _success.SetActive(false);
        _failure.SetActive(false);
        _warning.Id = "nicknameDefault";
        // A wrong sign is reported at once, while a wrong length only disables the button, so
        // nobody is scolded halfway through a word. With a minimum of 3, "ab" keeps the default
        // hint until the edit ends.
        _checkButton.Interactable = FirstWrongSign(_input.Text) is null ? CountsAsName(_input.Text) : CheckHere(_input.Text);
    }

    private bool CountsAsName(string name) => !string.IsNullOrWhiteSpace(name)
        && name.Length >= _general.MinNicknameSignsCount && name.Length <= _general.MaxNicknameSignsCount && FirstWrongSign(name) is null;

    /// <summary>
    /// Tests a name and sets the warning to match. The causes are tried in order, so a name that is
    /// too short and also holds a wrong sign is reported for its length.
    /// </summary>
    private bool CheckHere(string name)
    {
        if (CountsAsName(name))
        {
            _warning.Id = "nicknameDefault";
            return true;
        }

        if (string.IsNullOrWhiteSpace(name))
        {
            _warning.Id = "nicknameIsEmpty";
        }
        else if (name.Length < _general.MinNicknameSignsCount || name.Length > _general.MaxNicknameSignsCount)
        {
            _warning.SetFormat("nicknameWrongLenght", _general.MinNicknameSignsCount, _general.MaxNicknameSignsCount);
        }
        else if (FirstWrongSign(name) is " ")
        {
            _warning.Id = "nicknameNoSpaces";
        }
        else
        {
            // Emptiness and length are ruled out by now, so CountsAsName can only have failed on a
            // sign, and FirstWrongSign isn't null here.
            _warning.SetFormat("nicknameWrongSign", FirstWrongSign(name)!, AllowedSigns);
        }

        return false;
    }

    /// <summary>
    /// Letters outside A to Z count as wrong signs unless AllowedSigns lists them, and so does a
    /// space.
    /// </summary>
    private string? FirstWrongSign(string name) => name
        .Where(sign => !Alphanumeric().IsMatch(sign.ToString()) && !AllowedSigns.Contains(sign))
        .Select(sign => sign.ToString()).FirstOrDefault();

    private void Check()
    {
        var name = _input.Text;
        if (!CheckHere(name))
        {
            return;
        }

        _failure.SetActive(false);
        _checkButton.Interactable = false;
        _checking.SetActive(true);
        _spin = _checking.Spin(1);
        // The callback keeps its own copy of the number, to be compared with _request when the
        // answer comes.
        var request = ++_request;
        SignalBus.Fire(new PlayerSignals.ChangeNicknameRequest(name, (isFree, message) =>
        {
            // Only the answer to the text that still stands there counts.
            if (request == _request)
            {
                ShowAnswer(name, isFree, message);
            }
        }));
    }

    private void ShowAnswer(string name, bool isFree, string message)
    {
        // This also raises _request, so a second call of the same callback would be ignored.
        StopChecking();
        _checkedName = name;
        _success.SetActive(isFree);
        _failure.SetActive(!isFree);
        _ok.ChangeInteractability(isFree);
        if (isFree)
        {
            _identity.SetFormat("nicknameId", message);
            // OK gets the name as the answer gives it, which may differ from the typed text, for
            // instance by an added number.
            _ok.Bind(message);
        }
        else
        {
            // The backend may just have been out of reach, so the same name may be tried again.
            _warning.Id = "nicknameFailed";
            _checkButton.Interactable = true;
        }
    }

    private void StopChecking()
    {
        _request++;
        _spin?.Kill();
        _checking.SetActive(false);
    }

    [GeneratedRegex("[A-Za-z0-9]")]
    private static partial Regex Alphanumeric();

    [Template]
    private static Node Template()
    {
        // The view exists before its nodes, so that the Out calls below can fill the fields
        // Construct and Show depend on.
        var view = new EditNicknameWindowPresenter { _input = new TextField { Size = 52, SharesEscape = true }, _ok = new ApplyNicknameButtonCommand() };
        var field = Kit.Picture("ui/input").Named("Input").AcrossTop(130, 120).With(new TouchArea(), new Button()).Holding(
            new Node("Text").Fill(36, 10, 130, 10).With(view._input),
            new Node("State").Sized(90, 90).Right(24).Holding(
                Kit.Icon("ui/check", 84).Center().Out(out view._success),
                Kit.Icon("ui/exclamation", 84).Center().Out(out view._failure),
                Kit.Icon("ui/refresh", 84).Center().Out(out view._checking)));
        field.Need<Button>().Click.Add(view._input.Focus);
        var identity = Kit.Text(TextLook.Note.Sized(38)).AcrossTop(60, 30).Out(out view._identity);
        // Angle brackets are among the default allowed signs, so the name must not be read as
        // markup.
        identity.Need<Label>().Rich = false;
        return Kit.PopUp(Kit.WindowFrame(
            "nicknameTitle",
            identity,
            field,
            Kit.Text(TextLook.Body, wrap: true).AcrossTop(170, 270).Out(out view._warning),
            Kit.Row(40).AcrossBottom(140).Holding(
                Kit.Button(ButtonLook.Gold, "nicknameCheck").Named("Check").Sized(380, 132).Out(out view._checkButton),
                Kit.Button(ButtonLook.Gold, "ok").Sized(380, 132).With(view._ok, new HideViewButtonCommand()))).Sized(960, 860)).With(view);
    }
}
