using Ruckus.App;

if (args is ["bench", ..])
    Bench.Run(args[1..]);
else if (args is ["check"])
    return Check.Run();
else
    Console.WriteLine("Ruckus");
return 0;
