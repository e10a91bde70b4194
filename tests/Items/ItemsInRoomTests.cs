using System.Numerics;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>What one player buys or finds is there for both, because the room decides it. Ann is a butcher, Bob a cop of the other side.</summary>
public class ItemsInRoomTests() : InYardRoom(latency: 50)
{
    [Fact]
    public void A_plant_grows_for_everybody_and_withers_for_everybody()
    {
        room.Do(() => HeroOf(1).AddGold(100));
        wire.Run(0.5);
        ann.Do(() => ((ShopPlayer)Mine._shop!).sendItemBuyRequest(Mine._shop.items[0].PlantType));
        wire.Run(1);
        foreach (var peer in (Peer[])[room, ann, bob])
            Assert.Equal((1, "TeamA", 1, 2), peer.Ask(() => (World.FindAll<Plant>().Count, World.FindAll<Plant>()[0].gameTeam.ToString(),
                World.FindAll<Plant>()[0].GetHeroOwner()!.playerID, World.FindAll<Plant>()[0].level)));
        Assert.Equal(room.Ask(() => (HeroOf(1)._shop!.goldInPot, HeroOf(1)._shop!.items[0].Price)),
            ann.Ask(() => (Mine._shop!.goldInPot, Mine._shop.items[0].Price)));

        room.Do(() => World.FindAll<Plant>()[0].hit(10000, HeroOf(2), EffectTypes.Type.shotStrike, 0, DamageType.True));
        wire.Run(3);
        foreach (var peer in (Peer[])[room, ann, bob])
            Assert.Equal(0, peer.Ask(() => World.FindAll<Plant>().Count));
    }

    /// <summary>The second one is the first one, used again.</summary>
    [Fact]
    public void Each_pumpkin_bursts_where_it_lands_and_not_before()
    {
        room.Do(() =>
        {
            HeroOf(1).AddGold(100);
            HeroOf(1).Vkf.Agent!.Warp(new(0, 0, -14));
            HeroOf(2).Vkf.Agent!.Warp(new(0, 0, -4));
        });
        wire.Run(0.5);
        ann.Do(() => ((ShopPlayer)Mine._shop!).sendItemBuyRequest(Mine._shop.items.Find(item => item.Name == "CatapultRange")!.PlantType));
        var (early, bursts) = (0, 0);
        for (var look = 0; look < 70; look++)
        {
            wire.Run(0.1);
            early += bob.Ask(() => World.FindAll<PlantCannon>().Count(ball => ball.hitVFX.IsActive && ball.bullet.IsActive));
            bursts += bob.Ask(() => World.FindAll<PlantCannon>().Count(ball => ball.hitVFX.IsActive && !ball.bullet.IsActive));
        }
        Assert.Equal((0, true), (early, bursts > 15));
    }

    [Fact]
    public void Whoever_comes_late_finds_things_as_they_are()
    {
        room.Do(() =>
        {
            HeroOf(1).AddGold(90);
            HeroOf(1).powerupReceived(PowerupBox.PowerupType.mines);
            TwitchControllerManager.instance!.ActivateController<TP_IceHallController>();
        });
        wire.Run(0.5);
        ann.Do(() => Mine._shop!.items.ForEach(item => ((ShopPlayer)Mine._shop).sendItemBuyRequest(item.PlantType)));
        room.Do(() => HeroOf(1).weapons[ObjectActor.PowerUpSlot]!.fireWeapon());
        wire.Run(5);
        var friend = wire.Add("friend", () =>
        {
            TestMatch.Prepare();
            GameVars.wUI = true;
            Rooms.Join("localhost", 7300, GameVars.TypeOfHero.ninja);
        });
        wire.RunUntil(() => friend.Ask(() => GameManager.Instance?.playerHeroInfo != null), within: 10);
        wire.Run(1);

        Assert.Equal(ann.Ask(Plants), friend.Ask(Plants));
        Assert.Equal(3, friend.Ask(() => World.FindAll<Plant>().Select(plant => plant.Transform.Position).Distinct().Count())); // none in another one
        Assert.True(friend.Ask(() => World.FindAll<PlantCatapultTrap>()[0].mesh.GetInChildren<Figure>()!.IsOn));
        Assert.True(friend.Ask(() => World.FindAll<SingleMineEffect>().TrueForAll(mine => mine.Object.GetInChildren<Figure>()!.IsOn)));
        Assert.True(friend.Ask(() => InGameUtils.GetInGameGUI()!.IceHall.IsActive && HeroOf(1).Vkf.iceHallEffect!.IceEffectActive));

        static string Plants() =>
            string.Join(' ', World.FindAll<Plant>().Select(plant =>
                $"{plant.plantType} {plant.Transform.Position} {(plant.plantLifeTime as PlantLifeTimeSeconds)?.CurrentTime}"));
    }

    /// <summary>Also when he lies there, and nothing else tells them of his health.</summary>
    [Fact]
    public void Everybody_knows_what_a_hero_has_from_his_cards()
    {
        room.Do(() =>
        {
            HeroOf(1).hit(1e6f, null, EffectTypes.Type.shotStrike, 0, DamageType.True);
            HeroOf(1).elixirManager!.AddElixir(1000);
        });
        wire.Run(1);
        var figures = room.Ask(Figures);
        Assert.Equal((figures, figures), (ann.Ask(Figures), bob.Ask(Figures)));

        static (float, float, float) Figures() => (HeroOf(1).maxHealth, HeroOf(1).healthRegenrationValue, HeroOf(1).weapons[2]!.Damage.Power);
    }

    [Fact]
    public void Every_plant_does_its_work_without_a_fault()
    {
        room.Do(() =>
        {
            foreach (var (place, plant) in Prefabs.Instance!.Plants.Index())
                Utils.NetworkCreate(plant, HeroOf(2).meshTransform.Position + new Vector3(place - 3, 0, -2), Quaternion.Identity,
                    HeroOf(1).networkID)!.Get<Plant>()!.SetOwner(HeroOf(1));
        });
        wire.Run(9);
        Assert.True(room.Ask(() => HeroOf(2).health < HeroOf(2).maxHealth));
        NothingWentWrong();
    }

    [Fact]
    public void A_power_up_is_in_its_owner_s_hand_and_gone_after_one_shot()
    {
        foreach (var type in Enum.GetNames<PowerupBox.PowerupType>()[1..^1])
        {
            room.Do(() => HeroOf(1).powerupReceived(Enum.Parse<PowerupBox.PowerupType>(type)));
            wire.Run(0.4);
            Assert.Equal(type, ann.Ask(() => Mine.weapons[ObjectActor.PowerUpSlot]!._info.WeaponImage["powerup_".Length..]));
            room.Do(() =>
            {
                var weapon = HeroOf(1).weapons[ObjectActor.PowerUpSlot]!;
                weapon.setUpTarget(HeroOf(1), weapon.immediately ? HeroOf(1).meshTransform : HeroOf(2).meshTransform);
                weapon.fireWeapon();
            });
            wire.Run(3);
            Assert.True(ann.Ask(() => Mine.weapons[ObjectActor.PowerUpSlot] is null), $"{type} is used up, and its button is still there");
            Assert.False(ann.Ask(() => Mine.meshTransform.Children.Any(child => child.Object.Name == type)), $"{type} is used up, and he still holds it in his hand");
        }
        wire.Run(8);
        NothingWentWrong();
    }

    /// <summary>Neither of them runs back to the other one by himself.</summary>
    [Fact]
    public void Two_who_have_changed_places_stay_there()
    {
        Vector3 here = new(-4, 0, -8), there = new(-4, 0, 2);
        room.Do(() =>
        {
            HeroOf(1).powerupReceived(PowerupBox.PowerupType.swapPlayer);
            HeroOf(2).Vkf.Agent!.Warp(there);
        });
        wire.Run(0.5);
        ann.Do(() =>
        {
            Mine.ActivateWeapon(ObjectActor.PowerUpSlot);
            Mine.SetActionForLeftClick(HeroOf(2).meshTransform, there);
        });
        wire.Run(4);
        Assert.Equal((true, true), room.Ask(() =>
            (Vector3.Distance(HeroOf(1).meshTransform.Position, there) < 1, Vector3.Distance(HeroOf(2).meshTransform.Position, here) < 1)));
    }

    [Fact]
    public void Everybody_sees_where_a_hook_drags_a_box()
    {
        room.Do(() => Utils.NetworkCreate(PowerUps.Box, new(9, 0, 9), Quaternion.Identity)!.Transform.Position = new(5, 0, 9));
        wire.Run(0.5);
        Assert.True(ann.Ask(() => World.FindAll<PowerupBox>().Exists(box => Vector3.Distance(box.Transform.Position, new(5, 0, 9)) < 0.1f)));
    }

    /// <summary>Her own program has never heard of the service that collects them.</summary>
    [Fact]
    public void A_streamer_ends_her_audiences_wishes_and_nobody_else_does()
    {
        room.Do(() =>
        {
            TwitchChannelInfo.SetTwitchChannelInfo(1, "Ann", "toys");
            TwitchVars.Service = "http://localhost/";
            Http.IsPrompt = true;
        });
        foreach (var (peer, ends) in new[] { (bob, false), (ann, true) })
        {
            peer.Do(() => ClientRoomCommunicator.Instance!.EndAudience());
            wire.Run(0.5);
            Assert.Equal(ends, room.Logged.Exists(line => line.Contains("limit_check"))); // nobody answers there, so it tries again
        }
    }

    /// <summary>Comets, ice, bulls, rockets, boxes, a piano and straw, all at once.</summary>
    [Fact]
    public void Whatever_an_audience_wishes_happens_for_everybody_and_ends()
    {
        room.Do(() =>
        {
            foreach (var controller in TwitchControllerManager.instance!._eventControllers)
            {
                controller._durationInSeconds = Math.Min(controller._durationInSeconds, 3);
                controller.Activate();
            }
        });
        wire.Run(2.5);
        Assert.True(ann.Ask(() => World.FindAll<CometTwitchPlayWeapon>().Count) > 3);
        Assert.Equal(1, bob.Ask(() => World.FindAll<BullsTwitchPlayWeapon>().Count(herd => herd.Transform.Position.Length() > 0) > 0 ? 1 : 0));
        Assert.True(ann.Ask(() => TwitchControllerManager.instance!._eventControllers.OfType<TP_IceHallController>().First()._snowPartciles.IsActive));
        wire.Run(45);
        Assert.False(ann.Ask(() => TwitchControllerManager.instance!._eventControllers.OfType<TP_IceHallController>().First()._snowPartciles.IsActive));
        Assert.Equal(0, ann.Ask(() => World.FindAll<CometTwitchPlayWeapon>().Count + World.FindAll<BullsTwitchPlayWeapon>().Count + World.FindAll<TomachawkWeapon>().Count));
        Assert.NotEqual(0, ann.Ask(() => World.FindAll<DroppedTwitchPlayWeapon>().Count)); // they stay where they have arrived
        NothingWentWrong();
    }

    /// <summary>He slips back first, and doesn't see himself walking there meanwhile.</summary>
    [Fact]
    public void On_ice_a_player_sees_himself_where_the_room_has_him()
    {
        room.Do(() => TwitchControllerManager.instance!.ActivateController<TP_IceHallController>());
        wire.Run(0.5);
        ann.Do(() =>
        {
            var goal = Mine.meshTransform.Position + new Vector3(0, 0, 5);
            Mine.moveToPosition(goal);
        });
        wire.Run(1.5);
        Assert.Equal(room.Ask(() => HeroOf(1).meshTransform.Position.Z), ann.Ask(() => Mine.meshTransform.Position.Z), 0.5f);
    }

    /// <summary>It takes five seconds without a step.</summary>
    [Theory]
    [InlineData(false), InlineData(true)]
    public void The_way_home_is_for_who_stands_still(bool attacks)
    {
        var afar = new Vector3(6, 0, -8);
        room.Do(() =>
        {
            HeroOf(1).elixirManager!.AddElixir(1200);
            HeroOf(1).Vkf.Agent!.Warp(afar);
            HeroOf(1).ForceRepositionFromServer(afar);
        });
        wire.Run(0.5);
        ann.Do(() => Mine.RequestBuyItem("recall"));
        wire.Run(2);
        if (attacks)
            ann.Do(() => Mine.AttackActor(HeroOf(2), 0));
        wire.Run(4);
        Assert.Equal(!attacks, room.Ask(() => Vector3.Distance(HeroOf(1).meshTransform.Position, HeroOf(1).spawnPosition) < 1));
    }

    [Fact]
    public void Elixir_is_spent_in_the_room_and_seen_by_its_owner()
    {
        room.Do(() => HeroOf(1).elixirManager!.AddElixir(700));
        wire.Run(0.5);
        Assert.Equal(100, ann.Ask(() => Mine.elixirManager!.currentElixir)); // six cards have taken the rest
        foreach (var peer in (Peer[])[ann, bob])
            Assert.Equal(room.Ask(Life), peer.Ask(Life));
        room.Do(() => HeroOf(1).health = 100);
        ann.Do(() => Mine.RequestBuyItem("healing"));
        wire.Run(3);
        Assert.Equal(30, ann.Ask(() => Mine.elixirManager!.currentElixir));
        Assert.InRange(ann.Ask(() => Mine.health), 310, 400);
        NothingWentWrong();

        static (float, float, float) Life() => (HeroOf(1).health, HeroOf(1).maxHealth, HeroOf(1).healthRegenrationValue);
    }

    void NothingWentWrong() => Found.NothingIn(room, ann, bob);
}
