using Korvalith.Engine.Drawing;
using Korvalith.Engine.Geometry;
using Korvalith.Engine.Platform;
using Korvalith.Engine.Scene;
using Korvalith.Game.Profile.Avatar;
using Korvalith.Game.Ui.Pools;

namespace Korvalith.Game.Data.Utils;

public static partial class GameExtensions
{
    public static void Alpha(this Image image, float alpha) => image.Color = image.Color.WithAlpha(alpha);

    /// <summary>The names from the node up to its root, each with a slash.</summary>
    public static string GetPath(this Node node) => $"{node.Name}/{node.Parent?.GetPath()}";

    public static Rect GetSafeArea(this Stage stage) => stage.Screen.SafeArea;

    /// <summary>Builds what is kept under a path; none, with a warning, where nothing is.</summary>
    public static T? GetResourceObj<T>(this Templates templates, string path, Node? parent = null)
        where T : class
    {
        if (templates.Exists(path) && templates.Instantiate(path, parent).Get<T>() is { } found)
        {
            return found;
        }

        PlatformLog.Warning("[ResourcesService] Resource not found: " + path);
        return null;
    }

    /// <summary>A card for each avatar item that a chest may hold.</summary>
    public static void SpawnAvatarItemViewsFromChest(
        this GeneralPool generalPool, Func<string, RarityTypes> getRarityType, IEnumerable<ChestItemSettings> chestItemSettingses, ICollection<AvatarItemRewardView> views, Node parent)
    {
        foreach (var item in chestItemSettingses)
        {
            var view = generalPool.Spawn<AvatarItemRewardView>(parent);
            view.InitializeSpecific(getRarityType(item.RewardId), RewardTypes.AvatarItem, item.RewardId);
            views.Add(view);
        }
    }

    /// <summary>A card for each member of an enumeration of which enough is to be expected.</summary>
    public static void SpawnEnumViews<TEnum, TView>(
        this GeneralPool generalPool, Func<string, double> getAverageValue, ICollection<TView> views, Node parent, double amountTolerance = double.NegativeInfinity)
        where TEnum : struct, Enum
        where TView : class, IEnumView<TEnum>
    {
        foreach (var value in ToEnumArray<TEnum>())
        {
            var average = getAverageValue(value.ToString());
            if (average >= amountTolerance)
            {
                var view = generalPool.Spawn<TView>(parent);
                view.Initialize(value, average);
                views.Add(view);
            }
        }
    }
}
