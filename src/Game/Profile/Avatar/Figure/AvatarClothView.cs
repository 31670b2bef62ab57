using Korvalith.Engine.Composition;
using Korvalith.Engine.Platform;
using Korvalith.Engine.Puppets;
using Korvalith.Engine.Scene;
using R3;

namespace Korvalith.Game.Profile.Avatar.Figure;

/// <summary>Dresses a figure in what the player's avatar wears, and again whenever that changes.</summary>
public sealed class AvatarClothView(Puppet figure) : Component
{
    public const string SkinFolderName = "SkinType";

    private readonly Skin _mainSkin = new("MainSkin");
    private readonly SerialDisposable _changes = new();
    private AvatarService _avatar = null!;

    [Inject]
    public void Construct(AvatarService avatar)
    {
        _avatar = avatar;
        Life.Add(_changes);
    }

    public void Initialize(AvatarSkin skin)
    {
        UpdateClothes(skin);
        _changes.Disposable = _avatar.EquippedAvatarItemsChanged.Subscribe(_ => UpdateClothes(skin));
    }

    public void Clear() => _changes.Disposable = null;

    private void UpdateClothes(AvatarSkin skin)
    {
        _mainSkin.Clear();
        Wear($"{SkinFolderName}/{skin}");
        foreach (var id in _avatar.GetEquippedItemIds)
        {
            Wear($"{_avatar.GetAvatarItemType(id)}/{id}");
        }

        figure.Wear(_mainSkin);
    }

    private void Wear(string name)
    {
        if (figure.Data.Skins.TryGetValue(name, out var attachments))
        {
            _mainSkin.Add(attachments);
        }
        else
        {
            PlatformLog.Warning($"Skin <{name}> wasn't found!");
        }
    }
}
