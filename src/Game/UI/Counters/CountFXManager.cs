using System.Numerics;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Rewards;

namespace Gildrun.UI;

/// <summary>Lets rewards fly to where they are kept: amounts as coins to their counter, all else into the bag.</summary>
public sealed class CountFXManager : Component
{
    /// <summary>After this long, nothing of a reward is in the air any more.</summary>
    public const float SecondsToLand = 1.65f;

    const int MostCoins = 30;
    const float CoinGap = 0.02f, BagSeconds = SecondsToLand, BagFade = 0.2f, BumpSeconds = 0.15f;

    static readonly Dictionary<CountType, RewardType> s_Rewards = new()
    {
        [CountType.EXP] = RewardType.exp,
        [CountType.Gold] = RewardType.gold,
        [CountType.Ruby] = RewardType.ruby,
        [CountType.Stamina] = RewardType.stamina,
        [CountType.BattlePassToken] = RewardType.bp_token,
        [CountType.DailyQuestToken] = RewardType.daily_quest_token,
        [CountType.WeeklyQuestToken] = RewardType.weekly_quest_token,
        [CountType.BeginnerChallengeToken] = RewardType.challenge_token,
        [CountType.SeasonEventToken] = RewardType.season_event_token,
        [CountType.ClanToken] = RewardType.clan_token,
        [CountType.TrainingMaterial] = RewardType.training_material,
        [CountType.TrainingSpecialMaterial] = RewardType.training_special_material,
        [CountType.GraveyardSword] = RewardType.graveyard_sword,
        [CountType.GraveyardPickaxe] = RewardType.graveyard_pickaxe,
        [CountType.GraveyardTNT] = RewardType.graveyard_TNT,
    };

    // Needs no reset: ending the game destroys the object, and a destroyed one counts as none.
    static CountFXManager? s_Instance;

    readonly Dictionary<CountType, Rect> m_Targets = [];
    readonly Dictionary<CountType, Picture> m_OwnCoins = [];

    [Child] Group m_Inventory = null!;

    /// <summary>Told of each amount whose coins set out.</summary>
    public event Action<CountType, long>? Sent;

    public Template? Coin { get; set; }

    public Template? Cell { get; set; }

    /// <summary>The picture of the place where the player finds all that has no counter.</summary>
    public Rect? Bag { get; set; }

    public static CountFXManager getInstance() => s_Instance != null
        ? s_Instance
        : s_Instance = Template.Load(nameof(CountFXManager))?.Instantiate().Get<CountFXManager>()
            ?? throw new InvalidOperationException("The template of the flying coins makes no manager");

    /// <summary>The reward that such a counter counts.</summary>
    public static RewardType RewardOf(CountType type) => s_Rewards[type];

    /// <summary>Lets every shown reward cell below an object fly; false when there is none.</summary>
    public static bool ShowFXCountRewards(SceneObject itemParent) => ShowFXCountRewards(itemParent.GetAllInChildren<ItemReward>());

    public static bool ShowFXCountRewards(IReadOnlyList<ItemReward> listRewardItems)
    {
        if (listRewardItems.Count > 0) SoundConfig.getInstance().PlaySoundClaimReward();
        foreach (var cell in listRewardItems)
            getInstance().StartCountFX(cell.Object.GetOrAdd<Rect>(), CounterOf(cell.data), cell.data.count);
        return listRewardItems.Count > 0;
    }

    /// <summary>Lets rewards fly that a screen shows in its own way, from where it does.</summary>
    public static void ShowFXCountRewards(List<ItemRewardData> rewards, Vector2 from)
    {
        if (rewards.Count > 0) SoundConfig.getInstance().PlaySoundClaimReward();
        foreach (var reward in rewards)
        {
            if (getInstance().TargetOf(CounterOf(reward)) is { } target) getInstance().DoCountFX(from, target, CounterOf(reward), reward.count);
            else getInstance().SendToBag(reward, from, Vector2.One);
        }
    }

    /// <summary>Where coins of a type fly from now on; a screen says so each time that it opens.</summary>
    public void SetTargetTransform(Rect target, CountType countType) => m_Targets[countType] = target;

    /// <summary>Gives the coins of a type a picture, in place of their reward's. A type that is no reward shows none without.</summary>
    public void RegisterType(CountType countType, Picture picture) => m_OwnCoins[countType] = picture;

    /// <summary>Registers the picture of that name in a folder; <paramref name="avatar"/> stands in when there is none.</summary>
    public void InitPrebImage(CountType countType, string imgName, string path, Picture? avatar = null)
    {
        if ((Assets.Find<Picture>(path + imgName) ?? avatar ?? GameUtils.LoadElementImg(0)) is { } picture)
            RegisterType(countType, picture);
    }

    /// <summary>Without a counter in sight, the reward cell at <paramref name="start"/> flies into the bag instead.</summary>
    public void StartCountFX(Rect start, CountType countType, long value)
    {
        Layouts.Rebuild();
        if (TargetOf(countType) is { } target) DoCountFX(start.CanvasCenter, target, countType, value);
        else if (start.Get<ItemReward>() is { } cell)
        {
            SendToBag(cell.data, start.CanvasCenter, start.Object.Scale);
            cell.Vacate();
        }
    }

    protected override void OnCreate() => GamePrefabManager.CreateRecyleBinPersist(Coin, MostCoins);

    static CountType CounterOf(ItemRewardData reward) => s_Rewards.FirstOrDefault(pair => pair.Value == reward.type).Key;

    static int CoinsFor(long value) => value switch
    {
        <= 10 => (int)Math.Max(0, value),
        < 500 => 10,
        < 2000 => 20,
        _ => MostCoins,
    };

    static void Bump(SceneObject icon)
    {
        if (icon == null) return;
        Tween.CompleteAll(icon);
        icon.PunchScale(0.25f, BumpSeconds, swings: 1).InRealTime();
    }

    Rect? TargetOf(CountType type) => m_Targets.GetValueOrDefault(type) is { IsLive: true } target ? target : null;

    Picture? CoinOf(CountType type) => m_OwnCoins.GetValueOrDefault(type)
        ?? (s_Rewards.TryGetValue(type, out var reward) ? RewardLook.Of(new ItemRewardData { type = reward }).Icon : null);

    void DoCountFX(Vector2 from, Rect target, CountType type, long value)
    {
        if (CoinOf(type) is not { } picture) return;

        var icon = target.Object;
        var to = target.CanvasCenter;
        for (int i = 0; i < CoinsFor(value); i++)
            TrashMan.spawn<CoinMoveFX>(Coin, from, parent: Object)?.DoStartMove(picture, to, i * CoinGap, () => Bump(icon));
        if (value > 0) Sent?.Invoke(type, value);
    }

    void SendToBag(ItemRewardData reward, Vector2 from, Vector2 scale)
    {
        if (Cell?.Instantiate(Object) is not { } copy) return;

        if (Bag is { IsLive: true } bag) m_Inventory.Object.Position = bag.CanvasCenter;
        copy.Get<ItemReward>()?.SetData(reward);
        copy.GetOrAdd<Group>().TakesPointer = false;
        copy.Position = from;
        copy.LocalScale = scale;

        float seconds = Dice.Range(0.8f, 1.2f);
        copy.ScaleTo(0.5f, seconds).InRealTime();
        copy.MoveTo(m_Inventory.Object.Position, seconds).Eased(Ease.InOutQuad).InRealTime().Then(() =>
        {
            copy.Destroy();
            Bump(m_Inventory.Object);
        });

        Tween.KillAll(this);
        Tween.Sequence().Append(m_Inventory.FadeTo(1, BagFade)).Pause(BagSeconds - 2 * BagFade).Append(m_Inventory.FadeTo(0, BagFade))
            .Named(this).InRealTime();
    }
}
