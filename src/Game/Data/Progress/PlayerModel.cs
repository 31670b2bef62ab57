using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Logging;
using Korvalith.Game.Data.Utils;
using R3;

namespace Korvalith.Game.Data.Progress;

/// <summary>Who plays, and which version of the progress is running.</summary>
public sealed class PlayerModel : IPlayerStateInitializer, IDisposable
{
    private readonly ReactiveProperty<string?> _nickname = new();
    private readonly Subject<Unit> _productsChanged = new();
    private List<string> _productsForAccural = [];

    /// <summary>Grows by one at every save, so that a higher version is the newer one.</summary>
    public long Version { get; private set; } = Const.DEFAULT_PLAYER_DATA_VERSION;

    public bool IsTestUser { get; private set; }

    /// <summary>The name as shown, without the number that tells namesakes apart.</summary>
    public string? AvatarNickname { get; private set; }

    public ReadOnlyReactiveProperty<string?> AvatarNicknameReactiveProperty => _nickname;

    public Observable<Unit> ProductsForAccuralChanged => _productsChanged;

    /// <summary>The products that the player is owed, by their ids in the store.</summary>
    public IReadOnlyList<string> ProductsForAccural => _productsForAccural;

    public bool IsAnyProductToAccural => _productsForAccural.Count > 0;

    public void IncreaseVersion() => Version = Version + 1 == long.MaxValue ? 0 : Version + 1;

    public void SetIsTestUser(bool isTestUser)
    {
        IsTestUser = isTestUser;
        new Log().PlayerData().Custom($"is test user: {isTestUser}").PrintLog();
    }

    public void SetProductsForAccural(List<string> products)
    {
        _productsForAccural = products;
        _productsChanged.OnNext(Unit.Default);
    }

    public void RemoveProductForAccural(string id)
    {
        _productsForAccural.Remove(id);
        _productsChanged.OnNext(Unit.Default);
    }

    public string GetFirstProductForAccural() => _productsForAccural.FirstOrDefault("");

    public void SetNickName(string? nickname)
    {
        AvatarNickname = nickname?.Split(LabelsContainer.NICKNAME_SEPARATOR)[0];
        _nickname.Value = nickname;
    }

    public void SaveToPlayerState(PlayerData playerData)
    {
        playerData.Version = Version;
        playerData.ProductsForAccural = [.. _productsForAccural];
        playerData.AvatarNickname = _nickname.Value;
    }

    public void LoadFromPlayerState(PlayerData playerData)
    {
        Version = playerData.Version;
        SetProductsForAccural([.. playerData.ProductsForAccural]);
        SetNickName(playerData.AvatarNickname);
    }

    public void Dispose()
    {
        _productsChanged.Dispose();
        _nickname.Dispose();
    }
}
