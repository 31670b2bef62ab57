Console.WriteLine("Korvalith");
