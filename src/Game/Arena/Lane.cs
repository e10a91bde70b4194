namespace Ruckus.Game;

public enum Lane { Top, Mid, Bot, Base, Park, Marketplace, Jungle, StreetOfHeroes, undefined, same }

public enum ArenaRegion
{
    BaseBot, BaseTop, LaneBot_b, LaneBot_t, LaneBot_M, LaneMid_b, LaneMid_t, LaneMid_M, LaneTop_b, LaneTop_t, LaneTop_M,
    MarkBot, MarkTop, ParkBot, ParkTop, StreetOfHeroes, FlagA, FlagB, FountainA, FountainB, BaseSideBetweenLines, undefined,
}

public enum AreaEnums { Undefined, Lane, Park, Tower, Water, Lava, Base, TeamA_Area, TeamB_Area, TeamA_Base_Area, TeamB_Base_Area }

public enum MinionRank { Private, Sergeant, Lieutenant, General }
